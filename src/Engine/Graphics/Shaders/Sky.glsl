PASS vec3 ray;

#ifdef VERTEX
uniform vec3 forward, right, up;

void main() {
    vec2 place = CoverScreen() * 2. - 1.;
    ray = forward + right * place.x + up * place.y;
}
#else
uniform vec3 cloudLight;
uniform vec4 heavens;   // how much shows of clouds, how far they close, how much shows of the disc and of the stars

float Eighth(float value) {
    value *= value;
    value *= value;
    return value * value;
}

#ifdef STARS
// At most one in each cell of a grid round the eye.
float Stars(vec3 direction) {
    vec3 place = direction * 64., cell = floor(place), chance = Scatter(cell);
    float near = max(1. - length(place - cell - .2 - .6 * chance) * 6., 0.);
    float twinkle = abs(fract(time * .3 + chance.x * 7.) - .5) + .6;
    return near * near * twinkle * (.5 + 5. * Eighth(fract(chance.y * 13.))) * smoothstep(.03, .25, direction.y);
}
#endif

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
    float cloud = smoothstep(.5, .72, billows * .65 + wisps * .35 + heavens.y * .14) * smoothstep(.02, .2, height) * heavens.x;
#ifdef STARS
    float moon = smoothstep(.99925, .99935, towardsSun);
    float seas = smoothstep(.35, .6, textureLod(noiseMap, (direction - sunAt).xy * 5. + .4, 0.).r);
    light += vec3(.85, .9, 1.) * (Stars(direction) * heavens.w * (1. - moon) * (1. - cloud));
    light += (vec3(1., .97, .85) * (moon * (.26 + .5 * seas)) + sunLight * (power384 * .35)) * heavens.z;
#endif
    light = mix(light, mix(cloudLight, fogSun * 1.5, (power4 * .8 + .15) * (1. - heavens.y)), cloud * .8);
#ifndef STARS
    light += sunLight * ((smoothstep(.9989, .9994, towardsSun) * 5. + power384 * .9) * heavens.z);
#endif
    result = vec4(Tone(light), 1.);
}
#endif
