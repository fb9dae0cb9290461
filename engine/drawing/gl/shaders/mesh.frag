#ifdef FINE
in vec3 vNormal;
in vec3 vToEye;
in vec4 vColor;
in vec2 vShine;
in vec4 vFog;

uniform vec4 uSurface;
uniform vec2 uSheen;
#else
in vec4 vLit;
#ifdef SHADOWS
in vec3 vShaded;
#endif
#endif

out vec4 oColor;

#ifdef SHADOWS
in vec3 vShadow;

uniform sampler2DShadow uShadowTexture;

float row(vec3 at, vec3 one, float f)
{
    return (1.0 - f) * texture(uShadowTexture, at - one) + texture(uShadowTexture, at) + f * texture(uShadowTexture, at + one);
}

// The share of the sun's light that reaches the point: 0 in full shadow to 1.
float open()
{
    // Outside the shadow map everything is in the sun. Towards its border, shadows fade out.
    vec2 edge = abs(vShadow.xy - 0.5) * 2.0;
    float inside = 1.0 - smoothstep(0.85, 1.0, max(edge.x, edge.y));
#ifdef PLAIN
    return mix(1.0, texture(uShadowTexture, vShadow), inside);
#else
    // The average of nine points of the map, weighted by the position inside the middle one. This makes the edges of shadows smooth.
    float step = uSun.w;
    vec2 f = fract(vShadow.xy / step);
    vec3 one = vec3(step, 0.0, 0.0);
    vec3 lit3;
    lit3.x = row(vShadow - one.yxz, one, f.x);
    lit3.y = row(vShadow, one, f.x);
    lit3.z = row(vShadow + one.yxz, one, f.x);
    float lit = (1.0 - f.y) * lit3.x + lit3.y + f.y * lit3.z;
    return mix(1.0, 0.25 * lit, inside);
#endif
}
#endif

void main()
{
#ifdef FINE
    Answer light = answer(vColor.rgb, vShine, vNormal, vToEye, uSheen, uSurface.w > 0.5);
#ifdef SHADOWS
    light.sun *= mix(1.0, open(), uToLight.w);
#endif
    oColor = vec4(tone((light.shade + light.sun) * vFog.w + vFog.rgb), vColor.a);
#elif defined(SHADOWS)
    oColor = vec4(mix(vShaded, vLit.rgb, open()), vLit.a);
#else
    oColor = vLit;
#endif
}
