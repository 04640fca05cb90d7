PASS vec3 ray;

#ifdef VERTEX
uniform vec3 forward, right, up;

void main() {
    vec2 place = CoverScreen() * 2. - 1.;
    ray = forward + right * place.x + up * place.y;
}
#else
uniform sampler2D noiseMap;
uniform float clouds;

void main() {
    vec3 direction = normalize(ray);
    float height = max(direction.y, 0.), towardsSun = max(dot(direction, sunAt), 0.);
    float power4 = towardsSun * towardsSun * towardsSun * towardsSun, power8 = power4 * power4, power32 = power8 * power8 * power8 * power8;
    vec3 light = mix(Haze(direction), zenith, 1. - exp(-height * 3.2)) + fogSun * (power8 * power8 * power8 * .35);

    vec2 overhead = direction.xz / (height + .16) * .11 + time * .0012;
    float billows = textureLod(noiseMap, overhead * vec2(1., 1.6), 0.).r * .65 + textureLod(noiseMap, overhead * vec2(2.9, 4.1) + .3, 0.).r * .35;
    float cloud = smoothstep(.5, .72, billows) * smoothstep(.02, .2, height) * clouds;
    light = mix(light, mix(vec3(.8, .72, .68), fogSun * 1.5, power4 * .8 + .15), cloud * .8);

    float power128 = power32 * power32 * power32 * power32;
    light += sunLight * (smoothstep(.9989, .9994, towardsSun) * 5. + power128 * power128 * power128 * .9);
    result = vec4(Tone(light), 1.);
}
#endif
