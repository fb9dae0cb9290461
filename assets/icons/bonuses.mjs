// The pictures of card sets' bonuses, except those for which a part, skill or goal has a picture already.
import { steel, iron, red, gold, copper, mint, ice, violet, blue, lit, path, line, poly, circle, ellipse, rect, arc, sector, star, spark, ground, placed, turned, under } from './brush.mjs';

/**
 * Each block below adds its pictures here, and its braces keep names such as `moon` or `body`
 * local to it. A picture is one flat list of layers, painted in order, so helpers that give
 * several layers are spread or flattened into it.
 */
export const bonuses = {};

{ // A moon over the road: pay for the time away.
    // A function of the fill, because the same outline is needed twice: once inside `under` and
    // once for the lit face.
    const moon = fill => path(fill, 'M29 4.5C17 3.5 6 12.5 6 24.5S16.5 44 27.5 43.5C33.5 43.2 38.5 40 41.5 35.5C30 38.5 20.5 31.5 20.5 21C20.5 13.5 24 7.5 29 4.5z');
    // The dark star lies 1.2 below the white one (18.2 against 17) at the same radius, so it shows
    // as a lower edge.
    bonuses['bonus-away'] = [...under(gold.deep, [moon('')], 1.8), moon([gold.light, gold.mid, gold.low]), circle(gold.low, 13.8, 27.5, 2.6), circle(gold.low, 20.5, 35, 2), circle(gold.low, 15.5, 17.5, 1.6), line(gold.glint, 1.8, 'M9.5 19.5C10.8 14.8 14 11 18.5 8.8'),
        star(gold.dark, 34.5, 18.2, 8), star(['#FFFFFF', gold.light], 34.5, 17, 8), spark('#FFFFFF', 42.5, 6.5, 3.8), spark('#FFFFFF', 28, 28.5, 2.8)];
}
{ // The truck that carries the cash.
    // The layer list below repeats these two shapes with the lit fill, so a change of their
    // geometry belongs in both places.
    const body = [rect(mint.mid, 3, 10, 27, 25, 3), path(mint.mid, 'M29 17H38.5C40 17 41 17.6 41.8 18.8L45.4 25.4C45.8 26.2 46 27 46 28V35H29z')];
    // Only x varies. The wheels come last in the picture because they must cover the body's lower
    // edge at y 35.
    const wheel = x => [circle(iron.deep, x, 36.5, 6.4), circle(iron.mid, x, 36, 5.6), circle([steel.light, steel.mid], x, 36, 2.8)];
    bonuses['bonus-truck'] = [ground(21, 24, 43), ...under(mint.deep, body, 2), rect(lit(mint), 3, 10, 27, 25, 3), path(lit(mint), 'M29 17H38.5C40 17 41 17.6 41.8 18.8L45.4 25.4C45.8 26.2 46 27 46 28V35H29z'), rect(mint.dark, 29, 13, 1.8, 22), path([ice.glint, ice.mid], 'M33.5 20.5H38.3L42 27.5H33.5z'),
        circle(gold.deep, 16.5, 22.8, 8), circle(lit(gold), 16.5, 21.6, 8), path(gold.deep, 'M14.8 17.2H17.3L14.9 26H12.4zM19.6 17.2H22.1L19.7 26H17.2z'), rect('#FFFFFF', 6, 12.4, 9, 1.8, .9), rect(gold.mid, 42.8, 30, 3.2, 2.6, 1), ...wheel(12), ...wheel(36.5)];
}
{ // A stopwatch: more time for the boss.
    // The sector's angles follow the hands: -90 is straight up, and the other hand runs 5.6 right
    // and 3.2 down, about 30 degrees. The four marks are one bar turned about the dial's centre,
    // 24 and 25.8.
    bonuses['bonus-boss-time'] = [ground(14), rect(iron.deep, 20.5, 2, 7, 7, 1.4), rect([steel.light, steel.low], 18.5, .8, 11, 4.6, 1.8), ...turned([rect(red.dark, 21.8, 3.4, 4.4, 6, 1.2)], 42, 24, 26), circle(red.deep, 24, 27.2, 18.2), circle(lit(red), 24, 25.4, 18.2), circle(red.dark, 24, 25.8, 14.4), circle(['#FFFFFF', '#DCE6FF'], 24, 25.8, 13.4),
        sector(mint.mid, 24, 25.8, 11, .1, -90, 30), ...[0, 90, 180, 270].map(a => turned([rect(iron.mid, 23.2, 13.8, 1.6, 3, .6)], a, 24, 25.8)).flat(), line(iron.deep, 2.4, 'M24 25.8V17.6'), line(iron.deep, 2.4, 'M24 25.8L29.6 29'), circle(red.mid, 24, 25.8, 2.2), arc('#FFFFFF', 1.7, 24, 25.4, 16.3, 192, 246)];
}
{ // An hourglass: skills are ready again sooner.
    // The fill given here is replaced at each use: the spread copies the shape, and the `fill`
    // written after it wins.
    const glass = path('', 'M11.5 8H36.5C36.5 16 33 20 27.5 24C33 28 36.5 32 36.5 40H11.5C11.5 32 15 28 20.5 24C15 20 11.5 16 11.5 8z');
    // The two copper caps come after glass and sand because they hide the glass's flat ends at y 8
    // and 40.
    bonuses['bonus-cooldown'] = [ground(15), { ...glass, fill: ice.dark }, ...placed([{ ...glass, fill: ['#FFFFFF', ice.light, ice.mid] }], 24, 24, .9), path([gold.light, gold.mid], 'M15.6 14H32.4C31.2 18 28 20.4 24 23.4C20 20.4 16.8 18 15.6 14z'), rect(gold.mid, 23.3, 22, 1.4, 12), path([gold.mid, gold.low], 'M14.4 38.5C15 34.5 19.5 31.5 24 30.5C28.5 31.5 33 34.5 33.6 38.5z'),
        ...[5, 38.5].map(y => [rect(copper.deep, 7.5, y + 1.4, 33, 5.6, 2.4), rect([copper.light, copper.low], 7.5, y, 33, 5.6, 2.4), rect(copper.glint, 10.5, y + 1.2, 10, 1.5, .7)]).flat(), line('#FFFFFF', 1.8, 'M15.8 11.5C16 14.5 17.2 16.8 19 18.6')];
}
{ // A crew member, with a sign for what gets cheaper: dismissing, hiring or training.
    // Centred on x 21, not 24, which leaves the lower right to the badge. All three pictures share
    // these layers.
    const driver = [ellipse('#0A0E2A4D', 21, 44.4, 17, 2.4), path(blue.deep, 'M3.5 43.5C3.5 33.5 10.5 29 21 29S38.5 33.5 38.5 43.5z'), path(lit(blue), 'M3.5 42C3.5 32 10.5 27.5 21 27.5S38.5 32 38.5 42z'), rect('#CF9465', 17, 23, 8, 9, 3.6), circle('#F0B98A', 21, 17, 10.4), path(red.dark, 'M9.8 16.6C9.8 8.6 14.4 4 21 4S32.2 8.6 32.2 16.6z'), path([red.light, red.mid], 'M9.8 15.6C9.8 7.6 14.4 3 21 3S32.2 7.6 32.2 15.6z'), rect(red.dark, 20, 14.4, 16, 2.8, 1.4), circle('#FFFFFF', 21, 8.4, 2.4), circle('#2A1E2E', 17, 19.4, 1.4), circle('#2A1E2E', 25, 19.4, 1.4), line('#7A2F2A', 1.4, 'M18 23C19.2 24.4 22.8 24.4 24 23'), line(blue.glint, 1.7, 'M7.4 37C8.4 34.4 10.4 32.6 13 31.6')];
    // The sign goes on last and should be centred on 36.5 and 32.6, like the disc. The plus's
    // upright fits: 34.9 + 1.6 and 27.6 + 5.
    const badge = (material, sign) => [circle(material.deep, 36.5, 34, 10.6), circle('#FFFFFF', 36.5, 32.6, 10.6), circle(lit(material), 36.5, 32.6, 8.8), ...sign];
    bonuses['bonus-farewell'] = [...driver, ...badge(red, [rect('#FFFFFF', 31.5, 31, 10, 3.2, 1.4)])];
    bonuses['bonus-hire'] = [...driver, ...badge(mint, [rect('#FFFFFF', 31.5, 31, 10, 3.2, 1.4), rect('#FFFFFF', 34.9, 27.6, 3.2, 10, 1.4)])];
    bonuses['bonus-training'] = [...driver, ...badge(gold, [poly('#FFFFFF', [36.5, 26.4], [42.4, 32.8], [38.4, 32.8], [38.4, 38.4], [34.6, 38.4], [34.6, 32.8], [30.6, 32.8])])];
}
