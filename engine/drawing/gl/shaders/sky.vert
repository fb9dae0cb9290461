#ifdef DISC
uniform vec4 uPlace;      // The middle and half the size of the rectangle around the sun.

out vec3 vRay;
#else
// The sky's colours change so slowly that it is enough to compute them at the corners of a grid.
const ivec2 cells = ivec2(20, 40);

out vec3 vColor;
#endif

const vec2 corners[6] = vec2[](vec2(-1, -1), vec2(-1, 1), vec2(1, 1), vec2(-1, -1), vec2(1, 1), vec2(1, -1));

void main()
{
    vec2 corner = corners[gl_VertexID % 6];
#ifdef DISC
    vec2 at = uPlace.xy + corner * uPlace.zw;
    vRay = rayAt(at);
#else
    int cell = gl_VertexID / 6;
    vec2 at = (vec2(cell % cells.x, cell / cells.x) * 2.0 + 1.0 + corner) / vec2(cells) - 1.0;
    vColor = tone(skyAlong(normalize(rayAt(at))));
#endif
    gl_Position = vec4(at, 1.0, 1.0);
}
