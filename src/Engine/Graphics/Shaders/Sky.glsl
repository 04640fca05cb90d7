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

float Eighth(float value) {
    value *= value;
    value *= value;
    return value * value;
}

void main() {
    vec3 direction = normalize(ray);
    float height = max(direction.y, 0.);
    float towardsSun = max(dot(direction, sunAt), 0.);
    float power4 = towardsSun * towardsSun * towardsSun * towardsSun;
    float power24 = Eighth(towardsSun * towardsSun * towardsSun);
    float power384 = Eighth(power24 * power24);
    vec3 light = mix(Haze(direction), zenith, 1. - exp(-height * 3.2)) + fogSun * (power24 * .35);

    vec2 overhead = direction.xz / (height + .16) * .11 + time * .0012;
    float billows = textureLod(noiseMap, overhead * vec2(1., 1.6), 0.).r;
    float wisps = textureLod(noiseMap, overhead * vec2(2.9, 4.1) + .3, 0.).r;
    float cloud = smoothstep(.5, .72, billows * .65 + wisps * .35) * smoothstep(.02, .2, height) * clouds;
    light = mix(light, mix(vec3(.8, .72, .68), fogSun * 1.5, power4 * .8 + .15), cloud * .8);

    float disc = smoothstep(.9989, .9994, towardsSun);
    light += sunLight * (disc * 5. + power384 * .9);
    result = vec4(Tone(light), 1.);
}
#endif
