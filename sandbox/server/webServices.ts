import path from 'node:path';
import express, { type Router } from 'express';

const pictures = path.join(__dirname, 'pictures');
const fonts = path.dirname(require.resolve('@expo-google-fonts/roboto/package.json'));

/** Stands in for the public services that pages load from: hosted videos, initials and web fonts. */
export function webServices(): Router {
  const services = express.Router();
  services.get('/videos/vi/:id/0.jpg', ({ params }, response) => {
    response.sendFile(path.join(pictures, stillOf(params.id)));
  });
  services.get('/videos/player/:id', ({ params }, response) => {
    response.send(player(stillOf(params.id)));
  });

  services.get('/initials/api', ({ query }, response) => {
    response.type('svg').send(initial(String(query.name ?? '')));
  });

  // Pages that are kept apart from the app have no origin of their own.
  services.use('/fonts', (_request, response, next) => {
    response.set('access-control-allow-origin', '*');
    next();
  });
  services.get('/fonts/roboto.css', (_request, response) => {
    response.type('css').send(faces.map(fontFace).join('\n'));
  });
  services.use('/fonts', express.static(fonts));
  return services;
}

/** One of the three pictures, the same one for a video each time. */
function stillOf(id: string): string {
  const sum = [...id].reduce((total, letter) => total + letter.charCodeAt(0), 0);
  return `welcome-${(sum % 3) + 1}.jpg`;
}

const initial = (letter: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" width="200" height="200">
<rect width="200" height="200" fill="#fff"/>
<text x="100" y="133" font-family="sans-serif" font-size="90" text-anchor="middle">&#${letter.codePointAt(0) ?? 32};</text></svg>`;

/** Moves over the still picture, so that one sees it play. */
const player = (still: string) => `<!doctype html><title>Video</title><style>
body { margin: 0; height: 100vh; overflow: hidden; background: #000 }
img { width: 100%; height: 100%; object-fit: cover; animation: move 20s linear infinite alternate }
i { position: fixed; left: 0; bottom: 0; height: 4px; background: #d82116; animation: play 60s linear }
@keyframes move { to { transform: scale(1.6) } }
@keyframes play { from { width: 0 } to { width: 100% } }
</style><img src="../../pictures/${still}" alt=""><i></i>`;

const faces = ['100Thin', '300Light', '400Regular', '500Medium', '700Bold', '900Black'].flatMap((name) => [
  { name, style: 'normal' },
  { name: `${name}_Italic`, style: 'italic' },
]);

const fontFace = ({ name, style }: (typeof faces)[number]) =>
  `@font-face { font-family: Roboto; font-weight: ${name.slice(0, 3)}; font-style: ${style}; src: url(${name}/Roboto_${name}.ttf) }`;
