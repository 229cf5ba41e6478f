/** The four levels in each content language, and the words for what one usually scores. */
const texts: Record<string, [usually: string, ...names: string[]]> = {
  en: ['Usual score', 'Beginner', 'Intermediate', 'Advanced', 'Expert'],
  ko: ['평균 타수', '초급', '중급', '상급', '전문가'],
  ja: ['平均スコア', '初級', '中級', '上級', 'エキスパート'],
  de: ['Üblicher Score', 'Anfänger', 'Fortgeschritten', 'Erfahren', 'Experte'],
  sv: ['Vanlig score', 'Nybörjare', 'Medel', 'Avancerad', 'Expert'],
  fr: ['Score habituel', 'Débutant', 'Intermédiaire', 'Avancé', 'Expert'],
  es: ['Puntuación habitual', 'Principiante', 'Intermedio', 'Avanzado', 'Experto'],
  it: ['Punteggio abituale', 'Principiante', 'Intermedio', 'Avanzato', 'Esperto'],
  pt: ['Pontuação habitual', 'Iniciante', 'Intermediário', 'Avançado', 'Especialista'],
  zhHans: ['平均杆数', '初学者', '中级', '高级', '专家'],
  zhHant: ['平均桿數', '初學者', '中級', '高級', '專家'],
};

const scores = ['110+', '90–109', '80–89', '< 80'];

/** The levels in the language of a catalogue's key ("frCA") or code ("fr"); in English where there are none. */
export function skillLevels(language: string) {
  const key = /^zhHan[st]/.exec(language)?.[0] ?? language.slice(0, 2);
  const [usually, ...names] = (Object.hasOwn(texts, key) ? texts[key] : undefined) ?? (texts.en as string[]);
  return names.map((skill_level, index) => ({
    _id: `skill-${index + 1}`,
    skill_level,
    definition: `${usually}: ${scores[index]}`,
  }));
}
