// A light-gathering tube: soft, grainy and round, and dazzled by whatever is bright.
uniform sampler2D _NoiseTex;
uniform float _NoiseBlend, _Strength;

vec2 Bend(vec2 uv) {
    return uv;
}

vec3 Tint(vec3 color, vec2 uv) {
    vec2 place = (uv - .5) * vec2(sourceSize.x / sourceSize.y, 1.), soft = 2. / sourceSize;
    float gathered = Luma(color * 2. + Source(uv + soft).rgb + Source(uv - soft).rgb) * .25;
    float grain = textureLod(_NoiseTex, place * 2.6 + Scatter(vec3(floor(time * 20.))).xy, 0.).r - .5;
    float glow = 1. - exp(-gathered * 3.6);
    glow += grain * _NoiseBlend * (1.1 - glow) * .7;
    vec3 phosphor = vec3(.42, .78, .2) * glow + vec3(.55, .25, .6) * pow(max(glow, 0.), 6.) + vec3(.01, .035, .01);
    return mix(color, phosphor * (1. - dot(place, place) * 1.3) * (1. - smoothstep(.5, .56, length(place))), _Strength);
}
