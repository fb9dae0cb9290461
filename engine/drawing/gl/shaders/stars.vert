out vec2 vAt;
out float vStrength;

// The number of cells in each direction. Each cell can contain a star.
const int side = 56;

float hash(vec2 cell)
{
    vec3 p = fract(vec3(cell.xyx) * 0.1031);
    p += dot(p, p.yzx + 33.33);
    return fract((p.x + p.y) * p.z);
}

void main()
{
    float facing = uForward.z < 0.0 ? -1.0 : 1.0;
    vec2 middle = floor(uForward.xy / (0.6 + abs(uForward.z)) * 90.0);
    vec2 cell = middle + vec2(gl_InstanceID % side, gl_InstanceID / side) - float(side / 2);
    float chance = hash(cell);
    vec2 place = (cell + vec2(hash(cell + 7.1), hash(cell + 3.7)) * 0.6 + 0.2) / 90.0;

    // Find the direction whose x and y, divided by (0.6 + z), are this place.
    float q = dot(place, place);
    float z = (sqrt(1.0 + 0.64 * q) - 0.6 * q) / (1.0 + q);
    vec3 ray = vec3(place * (0.6 + z), z * facing);
    vStrength = uHorizon.w * smoothstep(0.05, 0.4, ray.y) * (0.75 + 0.25 * sin(uEye.w * 2.0 + chance * 900.0));

    float ahead = dot(ray, uForward.xyz);
    vec2 spread = vec2(dot(uRight.xyz, uRight.xyz), dot(uUp.xyz, uUp.xyz));
    vec2 at = vec2(dot(ray, uRight.xyz), dot(ray, uUp.xyz)) / (spread * ahead);
    float size = (0.05 + 0.1 * hash(cell + 1.3)) * (0.6 + z) / 90.0;
    vAt = vec2((gl_VertexID & 1) * 2 - 1, (gl_VertexID & 2) - 1);
    gl_Position = chance < 0.93 || vStrength <= 0.0 || ahead <= 0.0
        ? vec4(2.0, 2.0, 2.0, 1.0)
        : vec4(at + vAt * size / (sqrt(spread) * ahead), 1.0, 1.0);
}
