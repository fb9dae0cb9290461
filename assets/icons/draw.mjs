// Draws the painted pictures that come in families: boxes, medals, flags and portraits.  node draw.mjs
// Each family is a small table below; the result goes to families.json, on a grid of 48.
import { writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

/**
 * Holds two forms: a bare list of layers, or an object with `cut` and `layers`. The bare lists are
 * wrapped just before writing. The order of insertion is the order in the output.
 */
const icons = {};
/**
 * Rounds to one decimal. The plus turns the text back into a number, so 10.98 gives 11 and not
 * "11.0", which keeps the paths short.
 */
const n = value => +value.toFixed(1);
/**
 * Takes corners as [x, y] pairs and closes the shape itself: [1, 2], [3, 4], [5, 2] become M1 2L3
 * 4L5 2z.
 */
const poly = (fill, ...points) => ({ d: 'M' + points.map(([x, y]) => `${n(x)} ${n(y)}`).join('L') + 'z', fill });
/**
 * The one helper whose layer has no `d`: whoever reads the layers has to tell the two kinds apart
 * by their keys.
 */
const circle = (fill, x, y, r) => ({ circle: [n(x), n(y), n(r)], fill });
/**
 * The path text goes through unrounded, unlike the coordinates given to the other shapes.
 */
const path = (fill, d) => ({ d, fill });
/**
 * Here `fill` is the colour of the line and `stroke` its width. The `stroke` key is what sets a
 * line apart from a filled shape.
 */
const line = (fill, stroke, d) => ({ d, stroke, fill });
/**
 * Goes clockwise from the top edge in relative steps, with a quarter arc at each corner. The minus
 * signs are part of the text, so `r` must not exceed half of `w` or `h`: a negative rest would
 * give "h--2", which is no valid path. Exactly half is fine, as in a bar 2.8 high with radius 1.4.
 * Without a radius the arcs are left out.
 */
const rect = (fill, x, y, w, h, r = 0) => r
    ? path(fill, `M${n(x + r)} ${n(y)}h${n(w - 2 * r)}a${r} ${r} 0 0 1 ${r} ${r}v${n(h - 2 * r)}a${r} ${r} 0 0 1-${r} ${r}h-${n(w - 2 * r)}a${r} ${r} 0 0 1-${r}-${r}v-${n(h - 2 * r)}a${r} ${r} 0 0 1 ${r}-${r}z`)
    : path(fill, `M${n(x)} ${n(y)}h${n(w)}v${n(h)}h-${n(w)}z`);
/**
 * Two half arcs, from the leftmost point to the rightmost and back, because SVG draws nothing for
 * an arc that ends where it starts.
 */
const ellipse = (fill, x, y, rx, ry) => path(fill, `M${n(x - rx)} ${n(y)}a${rx} ${ry} 0 1 0 ${n(rx * 2)} 0a${rx} ${ry} 0 1 0-${n(rx * 2)} 0z`);
/**
 * Corners alternate between the outer radius and `inner` times that radius. Five points make ten
 * corners, 36 degrees apart; with r 5 the inner ones lie 2.1 from the centre. `turn` is in
 * radians.
 */
const star = (fill, x, y, r, points = 5, inner = 0.42, turn = 0) => poly(fill, ...Array.from({ length: points * 2 }, (_, i) => {
    // Angle 0 points straight up and angles grow clockwise, because y grows downwards and the
    // cosine is subtracted.
    const angle = Math.PI * i / points + turn;
    const radius = i % 2 ? r * inner : r;
    return [x + radius * Math.sin(angle), y - radius * Math.cos(angle)];
}));

// Boxes of cards in several metals: upper, left and right of the lid, left and right of the body.
const metals = {
    iron: ['#98A3C9', '#6D78A6', '#5A6592', '#566190', '#414B74'],
    copper: ['#F2B78E', '#DB8E5F', '#C7744C', '#C2714A', '#A35B3B'],
    silver: ['#EEF3FF', '#C6D4F4', '#ABBDE8', '#A3B5E2', '#8499CC'],
    gold: ['#FFE28E', '#FFC64C', '#F1A82C', '#EAA226', '#C98310'],
    diamond: ['#EBDCFF', '#C9A0FF', '#A86CF8', '#9A5EF2', '#7A40D8'],
};
// The five colours are taken by position, so their order in the table matters. Each metal gives a
// closed and an open box.
for (const [metal, [top, lidLeft, lidRight, left, right]] of Object.entries(metals)) {
    // Layers go from back to front: shadow, body, the lid's shade on it, ribbon, lid, lock. The
    // front edge is at x 24, and matching corners on both sides add up to 48, such as 4.2 and
    // 43.8. The lid reaches down to 23.6 there, over the body's top at 23, so no gap shows between
    // them.
    icons[`box-${metal}`] = [
        ellipse('#0A0E2A59', 24, 39.5, 21.5, 3.4),
        poly(left, [4.2, 18], [24, 23], [24, 40.6], [5.6, 34.6]), poly(right, [24, 23], [43.8, 18], [42.4, 34.6], [24, 40.6]),
        poly('#00000026', [4.2, 18], [24, 23], [43.8, 18], [43.7, 20], [24, 25.2], [4.3, 20]),
        poly('#FFF3D0', [28, 22], [32, 21], [32, 38], [28, 39.4]), poly('#00000030', [28, 22], [32, 21], [32, 38], [28, 39.4]),
        poly(lidLeft, [2, 11.6], [24, 17.3], [24, 23.6], [2.6, 18]), poly(lidRight, [24, 17.3], [46, 11.6], [45.4, 18], [24, 23.6]),
        poly(top, [2, 11.6], [24, 6], [46, 11.6], [24, 17.3]),
        poly('#FFF3D0', [6.4, 10.5], [10.4, 9.5], [32.3, 15.2], [28.2, 16.2]), poly('#FFF3D0', [28.2, 16.2], [32.3, 15.2], [32.3, 21.4], [28.2, 22.5]),
        poly('#8A4B00', [24, 18.6], [28.2, 20.4], [27.8, 26.2], [24, 28.6], [20.2, 26.2], [19.8, 20.4]), poly('#FFC44A', [24, 20], [27, 21.3], [26.7, 25.5], [24, 27.1], [21.3, 25.5], [21, 21.3]),
        poly('#8A4B00', [24, 21.7], [25.7, 22.4], [25.5, 24.7], [24, 25.6], [22.5, 24.7], [22.3, 22.4])];
    // The opening comes first, since the front walls and flaps must lie over it. Each flap shares
    // an edge with the opening, so moving a corner such as [6, 19] means moving it in the walls
    // and flaps too. The box stands lower than the closed one, and its shadow moves along, from
    // 39.5 to 42.5.
    icons[`box-${metal}-open`] = [
        ellipse('#0A0E2A59', 24, 42.5, 21.5, 3.4),
        poly(top, [6, 19], [24, 12.4], [42, 19], [24, 26.4]), poly('#D9FAFF', [7.4, 19], [24, 13], [40.6, 19], [24, 25.6]),
        poly(left, [6, 19], [24, 26.4], [24, 44], [6, 37.6]), poly(right, [24, 26.4], [42, 19], [42, 37.6], [24, 44]),
        poly(top, [24, 12.4], [6, 19], [2.4, 15.4], [24, 7.6]), poly(lidLeft, [24, 12.4], [42, 19], [45.6, 15.4], [24, 7.6]),
        poly(lidLeft, [6, 19], [24, 26.4], [20.8, 30.4], [2, 22.8]), poly(lidRight, [42, 19], [24, 26.4], [27.2, 30.4], [46, 22.8]),
        poly('#8A4B00', [24, 27.2], [28, 29], [27.6, 35.2], [24, 37.6], [20.4, 35.2], [20, 29]), poly('#FFC44A', [24, 28.6], [26.8, 29.9], [26.5, 34.4], [24, 36.1], [21.5, 34.4], [21.2, 29.9])];
}

// Medals: ribbon, its shade, rim, face; the number is a label on top.
for (const [name, ribbon, shade, rim, upper, lower] of [
    ['gold', '#FF6B66', '#D94A55', '#B0610A', '#FFDC7C', '#FFB627'], ['silver', '#5C93FF', '#3F6FD6', '#6C7CB4', '#F4F6FF', '#C6D0EE'], ['bronze', '#2ED6A1', '#1A9E76', '#8E4F2C', '#EDB08A', '#CD7B50'],
    ['diamond', '#FFB627', '#D98A12', '#4A1FA0', '#D9BEFF', '#9B63F7']]) {
    // The second band crosses over the first, and the disc hides the lower ends of both. The face
    // is 2 smaller than the rim and 1 higher, so the rim shows 1 wide at the top and 3 at the
    // bottom, which gives the medal its thickness.
    icons[`medal-${name}`] = [
        poly(ribbon, [10, 1], [21, 1], [28, 17], [18, 19]), poly(shade, [38, 1], [27, 1], [20, 17], [30, 19]),
        circle(rim, 24, 30, 17), circle([upper, lower], 24, 29, 15), line('#FFFFFF8C', 1.6, 'M13 24a12.4 12.4 0 0 1 7.5-6.3')];
}

// Flags: "h" and "v" are stripes with colours and weights; marks come on top.
const W = '#F4F6FF', R = '#E8424F', B = '#2F5FD0', N = '#1F2F7A', G = '#1FA36B', Y = '#FFC83A', K = '#20263F', S = '#6FB8F2', O = '#FF8A3C';
/**
 * The flag's frame, centred on the grid: 3 + 42 + 3 and 9 + 30 + 9 both make 48. Many marks and
 * the outline have these numbers written out, so changing the constants alone would shift the
 * stripes away from them.
 */
const x0 = 3, y0 = 9, wide = 42, high = 30;
/**
 * Divides the frame among the stripes by weight. For `co`, with weights 2, 1 and 1, the heights
 * are 15, 7.5 and 7.5, starting at y 9, 24 and 31.5.
 */
const stripes = (kind, list) => {
    // A bare colour counts as weight 1, so a list may mix both forms.
    const all = list.map(one => Array.isArray(one) ? one : [one, 1]);
    const sum = all.reduce((total, [, weight]) => total + weight, 0);
    let at = 0;
    // The callback relies on running in order, because `at` carries the weight of the stripes
    // before this one.
    return all.map(([color, weight]) => {
        // Must be read before `at` grows, or each stripe would start where it should end.
        const from = at / sum, size = weight / sum;
        at += weight;
        // Any kind other than 'h' gives upright stripes. Start and size are rounded separately, so
        // neighbours can overlap by 0.1: with seven stripes the fourth runs from 21.9 to 26.2 and
        // the fifth starts at 26.1.
        return kind === 'h' ? rect(color, x0, y0 + from * high, wide, size * high) : rect(color, x0 + from * wide, y0, size * wide, high);
    });
};
/**
 * `at` is the upright bar's centre as a share of the frame's width, while `width` is in grid
 * units. Two crosses on top of each other make a bordered one: 3.4 on 7 leaves 1.8 on each side.
 */
const cross = (color, at, width) => [rect(color, x0 + at * wide - width / 2, y0, width, high), rect(color, x0, y0 + (high - width) / 2, wide, width)];
/**
 * The crescent is a disc partly covered by a smaller one, so `back` must be the colour that lies
 * behind it. The cover's right edge is at 1.08 of the radius, just past the disc's own, which
 * leaves the crescent open to the right.
 */
const moon = (color, back, x, y, r) => [circle(color, x, y, r), circle(back, x + r * 0.28, y, r * 0.8)];
/**
 * The tip lies at 42% of the width, x 20.6, and half the height. This gives one layer, not a list
 * as `cross` and `moon` do.
 */
const wedge = color => poly(color, [x0, y0], [x0 + wide * 0.42, y0 + high / 2], [x0, y0 + high]);
/**
 * Each entry holds the kind, the stripes and, if needed, the marks in painting order. Marks use
 * grid coordinates, and those that end at a stripe depend on the number of stripes: the 17.1 in
 * `us` is four sevenths of 30, the 16.7 in `gr` five ninths.
 */
const flags = {
    at: ['h', [R, W, R]], be: ['v', [K, Y, R]], bg: ['h', [W, G, R]], co: ['h', [[Y, 2], B, R]], de: ['h', [K, R, Y]], ee: ['h', [S, K, W]], es: ['h', [R, [Y, 2], R]], fr: ['v', [B, W, R]],
    hu: ['h', [R, W, G]], id: ['h', [R, W]], ie: ['v', [G, W, O]], it: ['v', [G, W, R]], lt: ['h', [Y, G, R]], lu: ['h', [R, W, S]], lv: ['h', ['#9C2F45', [W, 0.5], '#9C2F45']], mc: ['h', [R, W]],
    ng: ['v', [G, W, G]], nl: ['h', [R, W, B]], pe: ['v', [R, W, R]], pl: ['h', [W, R]], ro: ['v', [B, Y, R]], ru: ['h', [W, B, R]], ua: ['h', [S, Y]], am: ['h', [R, B, O]],
    th: ['h', [R, W, [N, 2], W, R]], ar: ['h', [S, W, S], [circle(Y, 24, 24, 3.4)]], in: ['h', [O, W, G], [circle(N, 24, 24, 3.6), circle(W, 24, 24, 2.2), circle(N, 24, 24, 0.9)]],
    jp: ['h', [W], [circle(R, 24, 24, 8.4)]], bd: ['h', [G], [circle(R, 22, 24, 8)]], kr: ['h', [W], [circle(R, 24, 24, 7), path(B, 'M17 24a3.5 3.5 0 0 1 7 0a3.5 3.5 0 0 0 7 0a7 7 0 0 1-14 0z')]],
    cn: ['h', [R], [star(Y, 12, 17, 5), star(Y, 20, 12.5, 1.8), star(Y, 22.5, 16, 1.8), star(Y, 22.5, 20, 1.8), star(Y, 20, 23.5, 1.8)]], vn: ['h', [R], [star(Y, 24, 24, 8.5)]],
    tr: ['h', [R], [...moon(W, R, 19, 24, 7), star(W, 29, 24, 4)]], pk: ['v', [[W, 1], [G, 3]], [...moon(W, G, 28, 24, 6.5), star(W, 32.5, 20.5, 2.6)]], tn: ['h', [R], [circle(W, 24, 24, 8.4), ...moon(R, W, 23.5, 24, 6), star(R, 26.5, 24, 3)]],
    se: ['h', [B], cross(Y, 0.36, 6)], fi: ['h', [W], cross(B, 0.36, 7)], dk: ['h', [R], cross(W, 0.36, 5)], no: ['h', [R], [...cross(W, 0.36, 7), ...cross(N, 0.36, 3.4)]], is: ['h', [B], [...cross(W, 0.36, 7), ...cross(R, 0.36, 3.4)]],
    ch: ['h', [R], [rect(W, 21.5, 15.5, 5, 17), rect(W, 15.5, 21.5, 17, 5)]], ge: ['h', [W], cross(R, 0.5, 6)], gr: ['h', [B, W, B, W, B, W, B, W, B], [rect(B, 3, 9, 16.7, 16.7), rect(W, 9.7, 9, 3.3, 16.7), rect(W, 3, 15.7, 16.7, 3.3)]],
    gb: ['h', [N], [line(W, 6, 'M3 9l42 30M45 9L3 39'), line(R, 2.4, 'M3 9l42 30M45 9L3 39'), ...cross(W, 0.5, 10), ...cross(R, 0.5, 6)]],
    us: ['h', [R, W, R, W, R, W, R], [rect(N, 3, 9, 19, 17.1), ...[0, 1, 2].flatMap(r => [0, 1, 2, 3].map(c => circle(W, 6 + c * 4.4, 12.2 + r * 5, 0.9)))]],
    ca: ['v', [R, [W, 2], R], [star(R, 24, 24.5, 7.6, 7, 0.55)]], mx: ['v', [G, W, R], [circle('#A8703A', 24, 24, 3.8), circle(G, 24, 25, 2)]], br: ['h', [G], [poly(Y, [24, 12], [42, 24], [24, 36], [6, 24]), circle(N, 24, 24, 6)]],
    pt: ['v', [[G, 2], [R, 3]], [circle(Y, 19.8, 24, 5.4), circle(R, 19.8, 24, 3.2)]], cz: ['h', [W, R], [wedge(B)]], ph: ['h', [B, R], [wedge(W), circle(Y, 9.5, 24, 2.8)]], cu: ['h', [B, W, B, W, B], [wedge(R), star(W, 9.5, 24, 3.6)]],
    sk: ['h', [W, B, R], [rect(W, 9, 15, 11, 14, 3), rect(R, 10, 16, 9, 12, 2.5), rect(W, 13.6, 18, 1.8, 8), rect(W, 11.8, 20, 5.4, 1.8)]], si: ['h', [W, B, R], [rect(N, 10, 13, 8, 9, 2.5), poly(W, [11, 20.5], [14, 16], [17, 20.5])]],
    hr: ['h', [R, W, B], [rect(R, 19, 17, 10, 13, 2), ...[0, 1, 2, 3].flatMap(r => [0, 1, 2, 3].filter(c => (r + c) % 2).map(c => rect(W, 19.4 + c * 2.3, 18 + r * 2.5, 2.3, 2.5)))]],
    au: ['h', [N], [rect(B, 3, 9, 19, 14), line(W, 3, 'M3 9l19 14M22 9L3 23'), rect(R, 11, 9, 3, 14), rect(R, 3, 14.5, 19, 3), star(W, 12.5, 31, 4, 7), star(W, 35, 14, 2.6, 7), star(W, 39, 22, 2.6, 7), star(W, 31, 24, 2.6, 7), star(W, 35, 33, 2.6, 7)]],
    my: ['h', [R, W, R, W, R, W, R], [rect(N, 3, 9, 22, 17.1), ...moon(Y, N, 11.5, 17.5, 6), star(Y, 18.5, 17.5, 4.5, 11)]], sg: ['h', [R, W], [...moon(W, R, 12, 16.5, 5), star(W, 18, 16.5, 2.4)]],
    za: ['h', [R, B], [rect(W, 3, 20, 42, 8), rect(G, 3, 21.6, 42, 4.8), poly(W, [3, 9], [9, 9], [25, 24], [9, 39], [3, 39]), poly(G, [3, 11], [18, 24], [3, 37]), poly(Y, [3, 14.5], [12.5, 24], [3, 33.5]), poly(K, [3, 17], [9.5, 24], [3, 31])]],
    eg: ['h', [R, W, K], [star(Y, 24, 24, 3.6, 5, 0.6)]], ae: ['h', [G, W, K], [rect(R, 3, 9, 10.5, 30)]], il: ['h', [W, [B, 0.7], [W, 4], [B, 0.7], W], [line(B, 1.2, 'M24 18l5.2 9h-10.4zM24 30l5.2-9h-10.4z')]],
    kz: ['h', ['#38B6C8'], [circle(Y, 24, 22, 5), line(Y, 1.6, 'M15 31c5 3 13 3 18 0')]], ma: ['h', [R], [line(G, 1.6, 'M24 16l4.7 14.5-12.3-9h15.2l-12.3 9z')]], cl: ['h', [W, R], [rect(B, 3, 9, 14, 15), star(W, 10, 16.5, 4)]],
    default: ['h', [W], [0, 1, 2, 3, 4, 5].flatMap(r => [0, 1, 2, 3, 4, 5, 6].filter(c => (r + c) % 2).map(c => rect(K, 3 + c * 6, 9 + r * 5, 6, 5)))],
};
// `cut` is the frame with a corner radius of 5. The outline goes on last and runs 0.8 inside the
// frame, with radius 4.2, so that its outer edge, at a width of 1.6, falls exactly on the frame.
// It has to change together with `cut`.
for (const [id, [kind, list, marks = []]] of Object.entries(flags))
    icons[`flag-${id}`] = { cut: [x0, y0, wide, high, 5], layers: [...stripes(kind, list), ...marks, line('#0A0E2A40', 1.6, 'M8 9.8h32a4.2 4.2 0 0 1 4.2 4.2v20a4.2 4.2 0 0 1-4.2 4.2h-32a4.2 4.2 0 0 1-4.2-4.2v-20a4.2 4.2 0 0 1 4.2-4.2z')] };

// Portraits: skin, shirt, backdrop, hair and one bold feature each. Heads are round, eyes are two dots.
const skins = { light: ['#FFD9BC', '#E8B48F'], tan: ['#F0B98A', '#CF9465'], brown: ['#B97A50', '#94593A'], dark: ['#8A5238', '#693A27'] };
/**
 * Each pair is used whole, as the fill of the backdrop, whereas a pair of `skins` is split into
 * face and neck.
 */
const backs = { amber: ['#FFD76B', '#FF9F1C'], ice: ['#C4F4FF', '#4CC4F0'], violet: ['#B98AFF', '#7F48E0'], coral: ['#FF9A90', '#F04E57'], mint: ['#7BF0CB', '#1DBB8A'], blue: ['#8EA2F4', '#5567C8'] };
/**
 * As wide as the head, 22.4, but its top is at 7.8, which is 3.5 above the head's. Many features
 * start with it, as hair or as headgear.
 */
const cap = color => path(color, 'M12.8 19a11.2 11.2 0 0 1 22.4 0z');
/**
 * Each function turns the crew member's last colour into layers, placed for a head at 24 and 22.5
 * with radius 11.2. The names matter further down, where some features go behind the head or
 * replace eyes or mouth. `robot` needs no such case: it is painted last and covers the face.
 */
const features = {
    helmet: c => [path(c, 'M10.5 22a13.5 13.5 0 0 1 27 0v5h-4v-4h-19v4h-4z'), rect('#FFFFFF', 22, 8.5, 4, 12), rect(K, 12.5, 19, 23, 6.5, 2), rect('#7FE3FF', 14.5, 20.6, 7, 2, 1)],
    cap: c => [cap(c), rect('#00000033', 24, 17.2, 16, 2.8, 1.4), rect(c, 24, 16.8, 16, 2.6, 1.3), circle(W, 24, 11, 2.2)],
    beard: c => [cap(c), path(c, 'M12.8 22c0 9 3.5 14 11.2 14s11.2-5 11.2-14c-2 3-4 4.5-6 4.5h-10.4c-2 0-4-1.5-6-4.5z'), path(W, 'M20.5 29.5h7c0 2-1.5 3-3.5 3s-3.5-1-3.5-3z')],
    bun: c => [circle(c, 24, 8, 4.6), path(c, 'M11.5 24c0-8 4-13.5 12.5-13.5s12.5 5.5 12.5 13.5v5h-3.5v-8c-5 0-10-1-12-4-1 2.5-3 4-6 4v8h-3.5z')],
    mohawk: c => [path(c, 'M20 18c-1-6 0-11 4-13 4 2 5 7 4 13z')], afro: c => [circle(c, 24, 15.5, 13), circle(c, 14, 19, 6), circle(c, 34, 19, 6)],
    glasses: c => [cap(c), line(K, 1.6, 'M15 23.5h4.5M28.5 23.5h4.5M22 23.5h4'), line(K, 1.6, 'M16 23.5a3.2 3.2 0 1 0 6.4 0a3.2 3.2 0 1 0-6.4 0zM25.6 23.5a3.2 3.2 0 1 0 6.4 0a3.2 3.2 0 1 0-6.4 0z')],
    phones: c => [cap(c), line(K, 2.6, 'M12.5 23a11.5 12 0 0 1 23 0'), rect('#FF6B66', 9.5, 20, 5, 9, 2.4), rect('#FF6B66', 33.5, 20, 5, 9, 2.4)],
    cowboy: c => [path(c, 'M16 16c0-7 3-10 8-10s8 3 8 10z'), ellipse(c, 24, 16.5, 17, 3.2), rect('#00000040', 16, 13.4, 16, 2.4)],
    beanie: c => [cap(c), circle(W, 24, 7.5, 3), rect('#FFFFFF', 12, 16, 24, 4, 2)], tails: c => [circle(c, 10.5, 22, 4.6), circle(c, 37.5, 22, 4.6), cap(c)],
    bald: c => [path(c, 'M18 28.5c2-2 4-1.5 6-0.5 2-1 4-1.5 6 0.5-1.5 2-4 2-6 0.8-2 1.2-4.5 1.2-6-0.8z')], scarf: c => [path(c, 'M10.5 24c0-9 4.5-14.5 13.5-14.5s13.5 5.5 13.5 14.5c0 8-4 13-13.5 13s-13.5-5-13.5-13zM24 14.5c-6 0-8.5 3.5-8.5 9s2.5 9.5 8.5 9.5 8.5-4 8.5-9.5-2.5-9-8.5-9z')],
    shades: c => [cap(c), rect(K, 14.5, 20.6, 8.6, 5.4, 2.4), rect(K, 24.9, 20.6, 8.6, 5.4, 2.4), rect(K, 20, 21.4, 8, 1.6)], long: c => [path(c, 'M11 34v-12c0-8 4.5-12.5 13-12.5s13 4.5 13 12.5v12h-4v-13c-5-0.5-9-2-11-5-1 2.5-3.5 4.5-7 5v13z')],
    band: c => [cap(c), rect('#FF5D5D', 12.4, 16, 23.2, 3.4, 1.2)], turban: c => [path(c, 'M11.5 19c0-8 5-12.5 12.5-12.5s12.5 4.5 12.5 12.5c-4-3-8.5-4-12.5-4s-8.5 1-12.5 4z'), circle('#FFC44A', 24, 12.5, 2.2)],
    curls: c => [14, 18.5, 24, 29.5, 34].map((x, i) => circle(c, x, [18, 13, 11, 13, 18][i], 4.8)), quiff: c => [path(c, 'M13 20c-1-9 6-14 21-12-1 3-2 4-4 4.5 4 1 5.5 4 5 7.5-3-3-7-4-11-4s-8 1-11 4z')],
    goggles: c => [cap(c), rect('#8A4B00', 12.6, 13.4, 22.8, 3), circle('#FFC44A', 19.5, 14.6, 4), circle('#7FE3FF', 19.5, 14.6, 2.6), circle('#FFC44A', 28.5, 14.6, 4), circle('#7FE3FF', 28.5, 14.6, 2.6)],
    crown: c => [cap(c), poly('#FFC44A', [14, 15], [14, 6.5], [19, 10.5], [24, 5], [29, 10.5], [34, 6.5], [34, 15])], grey: c => [circle(c, 24, 8, 4), cap(c), line('#8A4B00', 1.3, 'M16 23.5a3.2 3.2 0 1 0 6.4 0a3.2 3.2 0 1 0-6.4 0zM25.6 23.5a3.2 3.2 0 1 0 6.4 0a3.2 3.2 0 1 0-6.4 0zM22.4 23.5h3.2')],
    robot: () => [rect('#C6D0EE', 12.5, 11.5, 23, 22, 5), rect(K, 15.5, 18, 17, 8, 3), circle('#7FE3FF', 20, 22, 1.8), circle('#7FE3FF', 28, 22, 1.8), line('#8499CC', 1.6, 'M24 11.5V7'), circle('#FF6B66', 24, 6, 2), rect('#8499CC', 19, 28.5, 10, 2, 1)],
};
/**
 * Each row holds backdrop, skin, shirt, feature and the feature's colour. The place in the list
 * gives the picture's number, so a new member belongs at the end: a row put in between would
 * change the pictures of all later numbers.
 */
const crew = [
    ['amber', 'dark', '#FFB627', 'helmet', '#F4F6FF'], ['ice', 'light', '#FF6B66', 'cap', '#FF6B66'], ['violet', 'light', '#5567C0', 'beard', '#E0803A'], ['coral', 'brown', '#2ED6A1', 'bun', '#2B2340'],
    ['mint', 'tan', '#8750EA', 'quiff', '#3A2A20'], ['blue', 'dark', '#FFC44A', 'afro', '#2A1E2E'], ['amber', 'light', '#3F9BFF', 'glasses', '#8A5A34'], ['ice', 'brown', '#20263F', 'phones', '#2B2340'],
    ['violet', 'tan', '#F4F6FF', 'cowboy', '#A8703A'], ['coral', 'light', '#4759AE', 'beanie', '#2F5FD0'], ['mint', 'light', '#FF6BA6', 'tails', '#E9B44C'], ['blue', 'brown', '#FF9F1C', 'bald', '#2B2340'],
    ['amber', 'tan', '#1DBB8A', 'scarf', '#8750EA'], ['ice', 'dark', '#F04E57', 'shades', '#2A1E2E'], ['violet', 'light', '#FFB627', 'long', '#F0C35A'], ['coral', 'tan', '#F4F6FF', 'band', '#3A2A20'],
    ['mint', 'brown', '#4759AE', 'turban', '#F04E57'], ['blue', 'light', '#2ED6A1', 'curls', '#C4562E'], ['amber', 'brown', '#8750EA', 'mohawk', '#2ED6A1'], ['ice', 'light', '#8A4B00', 'goggles', '#6A4630'],
    ['violet', 'dark', '#7FE3FF', 'crown', '#2A1E2E'], ['coral', 'light', '#5A6AA6', 'grey', '#D5DBF0'], ['mint', 'light', '#5567C0', 'robot', '#C6D0EE'],
];
// An unknown skin or feature name stops the run with an error. An unknown backdrop doesn't: its
// fill is undefined, and JSON leaves that key out.
crew.forEach(([back, skin, shirt, feature, color], i) => {
    const [face, shade] = skins[skin];
    // These shapes are so large that they would hide the face, so they go before shirt and head. A
    // fringe in the same colour is then laid over the forehead.
    const behind = ['afro', 'long', 'tails'].includes(feature);
    const drawn = features[feature](color);
    // Numbers start at 1. `drawn` goes in at one of two places, behind the head or on top of
    // everything. The eye dots are left out where a visor or dark glasses cover them, and the
    // mouth where the feature brings a beard or moustache. The shirt reaches down to 50, past the
    // grid, so no backdrop shows below it.
    icons[`crew-${i + 1}`] = {
        cut: [0, 0, 48, 48, 12], layers: [
            rect(backs[back], 0, 0, 48, 48), ...(behind ? drawn : []), path(shirt, 'M6 50c0-9 7-13 18-13s18 4 18 13z'), rect(shade, 19.5, 30, 9, 10, 4.4), circle(face, 24, 22.5, 11.2),
            ...(behind ? [path(color, feature === 'long' ? 'M13 21c1-8 5-10.5 11-10.5s10 2.5 11 10.5c-6-0.5-9.5-2-11.5-5-1.5 3-5 4.5-10.5 5z' : 'M13 20c1-7 5-9.5 11-9.5s10 2.5 11 9.5c-3-3-7-4-11-4s-8 1-11 4z')] : []),
            ...(feature === 'shades' || feature === 'helmet' ? [] : [circle('#2A1E2E', 19.6, 23, 1.5), circle('#2A1E2E', 28.4, 23, 1.5)]),
            ...(feature === 'beard' || feature === 'bald' ? [] : [line('#7A2F2A', 1.5, 'M20.5 28c1.2 1.6 5.8 1.6 7 0')]),
            ...(behind ? [] : drawn)],
    };
});

/**
 * One line for each picture, so a changed picture changes one line of the output.
 */
const text = Object.entries(icons).map(([name, icon]) => `  ${JSON.stringify(name)}: ${JSON.stringify(Array.isArray(icon) ? { layers: icon } : icon)}`).join(',\n');
// The path starts from this script's own folder, so the current directory doesn't matter. The file
// is replaced as a whole, and pictures taken out of the tables disappear from it.
writeFileSync(join(dirname(fileURLToPath(import.meta.url)), 'families.json'), `{\n${text}\n}\n`);
console.log(`${Object.keys(icons).length} pictures`);
