// What all shaders know of the camera and the light; FrameBlock.cs fills it in this very order.
layout(std140) uniform Frame
{
    mat4 uViewProjection;
    mat4 uShadowMap;      // From the straight world into the shadow map, 0 to 1.
    vec4 uEye;            // xyz; w: seconds, for twinkling.
    vec4 uBend;           // x, y: metres to the left and up at the end of the bend; z: where it begins; w: 1 / length.
    vec4 uToLight;        // xyz; w: how dark shadows are.
    vec4 uSun;            // rgb; w: size of one shadow texel.
    vec4 uSkyLight;       // rgb; w: exposure.
    vec4 uGroundLight;    // rgb; w: saturation.
    vec4 uRim;            // rgb
    vec4 uFog;            // rgb; w: density.
    vec4 uFogTowardsSun;  // rgb; w: power.
    vec4 uHorizon;        // rgb; w: stars.
    vec4 uMiddleSky;      // rgb; w: the sun's disc.
    vec4 uHighSky;        // rgb; w: how wet the road is.
    vec4 uVisibleSun;     // xyz
    vec4 uRight;          // The view rays of the picture's middle and edges, for the sky.
    vec4 uUp;
    vec4 uForward;
};

// The bend of the road: the same formula as in Bend.Apply.
vec3 bend(vec3 p)
{
    float u = clamp((p.z - uBend.z) * uBend.w, 0.0, 1.0);
    float k = u * u * (3.0 - 2.0 * u);
    return vec3(p.x - uBend.x * k, p.y + uBend.y * k, p.z);
}

// The amount of fog at a point (w), and its colour, which gets warmer towards the sun.
vec4 fogAt(vec3 p)
{
    vec3 way = p - uEye.xyz;
    float far = length(way);
    float amount = 1.0 - exp(-pow(far * uFog.w, uFogTowardsSun.w));
    amount *= mix(1.0, exp(-0.012 * max(p.y, 0.0)), 0.8);
    float sunwards = pow(max(dot(way / max(far, 0.001), uVisibleSun.xyz), 0.0), 9.0);
    return vec4(mix(uFog.rgb, uFogTowardsSun.rgb, sunwards), amount);
}

vec3 skyAt(float height)
{
    vec3 low = mix(uHorizon.rgb, uMiddleSky.rgb, smoothstep(0.0, 0.16, height));
    return mix(low, uHighSky.rgb, smoothstep(0.16, 0.55, height));
}

// The direction from the camera through a point of the picture. Its coordinates run from -1 to 1.
vec3 rayAt(vec2 place)
{
    return uForward.xyz + uRight.xyz * place.x + uUp.xyz * place.y;
}

// Below the horizon a wet road shows the mirrored sky; otherwise there is only haze.
vec3 aboveRoad(vec3 ray)
{
    return vec3(ray.x, uHighSky.w > 0.0 ? abs(ray.y) : max(ray.y, 0.0), ray.z);
}

// The colour of the sky in a direction, with the glow around the sun.
vec3 skyAlong(vec3 ray)
{
    vec3 way = aboveRoad(ray);
    float sun = max(dot(way, uVisibleSun.xyz), 0.0);
    return skyAt(way.y) + uMiddleSky.w * uFogTowardsSun.rgb * (0.75 * pow(sun, 260.0) + 0.25 * pow(sun, 24.0));
}

// Converts light to a colour of the screen. Half of the tone curve works on each channel, half on the brightest one, which keeps the hue.
vec3 tone(vec3 light)
{
    vec3 c = light * uSkyLight.w;
    vec3 each = c * (2.51 * c + 0.03) / (c * (2.43 * c + 0.59) + 0.14);
    float m = max(max(c.r, c.g), max(c.b, 0.0001));
    float whole = m * (2.51 * m + 0.03) / (m * (2.43 * m + 0.59) + 0.14);
    vec3 shown = 0.5 * (each + c * (whole / m));
    shown = mix(vec3(dot(shown, vec3(0.2126, 0.7152, 0.0722))), shown, uGroundLight.w);
    return pow(clamp(shown, 0.0, 1.0), vec3(1.0 / 2.2));
}
