// A torch: what is near and inside its pool is warm and bright, all else a cold gloom.
uniform sampler2D _Mask, _NoiseTex;
uniform float _Luminance, _DepthLevel, _DepthProfundidad, _DepthFogMultiplier;

vec2 Bend(vec2 uv) {
    return uv;
}

vec3 Tint(vec3 color, vec2 uv) {
    float chance = textureLod(_NoiseTex, vec2(time * .07, floor(time * .07) * .13), 0.).r;
    float flicker = 1. - .08 * chance - .45 * smoothstep(.9, 1., chance);
    float reach = exp(-max(Depth(uv) / _DepthProfundidad + _DepthLevel, 0.) * _DepthFogMultiplier * .22);
    // Else the last wall of a tunnel would stand out against the darkness behind it.
    reach *= 1. - smoothstep(45., 100., Depth(uv));
    vec3 pool = textureLod(_Mask, uv, 0.).rgb * flicker;
    // Half by brightness: by channel alone, whoever stands in the pool would bleach to white.
    vec3 seen = color + .015, gain = pool * (reach * _Luminance * 12.);
    float light = Luma(seen);
    vec3 lit = mix(1. - exp(-seen * gain), seen / light * (1. - exp(-light * gain)), .5) * .92;
    vec3 gloom = mix(Luma(color) * vec3(.3, .38, .55), color, smoothstep(.55, .95, Luma(color)));
    return max(lit, gloom) + pool * .025;
}
