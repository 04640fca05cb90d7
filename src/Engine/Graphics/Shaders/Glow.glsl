// Bloom from a spiral of taps round the pixel; sun shafts from the sky that shows on its way to the sun; the lens flare.
// An image effect that defines GLARE adds its "vec3 Glare(vec2 uv, vec3 glow)" here, where soft light is cheap.
PASS vec2 uv;
PASS float flare;
uniform vec4 sun;   // its place, the strength of the shafts and of the flare
uniform float bloom;

#ifdef VERTEX
void main() {
    uv = CoverScreen();
    float open = 0.;
    for (int i = 0; i < 9; i++) open += Source(sun.xy + vec2(i % 3 - 1, i / 3 - 1) * vec2(.014, .025)).a / 9.;
    vec2 fromMiddle = abs(sun.xy - .5);
    flare = sun.w * open * (1. - smoothstep(.44, .56, max(fromMiddle.x, fromMiddle.y)));
}
#else
// A disc with a brighter edge, on the line from the sun through the middle.
float Ghost(float along, float radius, vec2 aspect) {
    float away = length((uv - mix(sun.xy, vec2(.5), along)) * aspect) / radius;
    return clamp((1. - away) * 4., 0., 1.) * (.45 + .55 * away * away);
}

vec3 Flare(vec2 away, vec2 aspect) {
    vec3 ghosts = vec3(.3, .22, .08) * Ghost(.5, .035, aspect) + vec3(.08, .2, .14) * Ghost(1.35, .06, aspect)
        + vec3(.26, .12, .07) * Ghost(1.75, .035, aspect) + vec3(.05, .08, .17) * Ghost(2.3, .15, aspect);
    return ghosts * 2.4 + vec3(.8, .65, .5) * (max(1. - abs(away.y) * 45., 0.) / (1. + 30. * away.x * away.x));
}

void main() {
    float jitter = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(.0671, .00584))));
    vec2 aspect = vec2(sourceSize.x / sourceSize.y, 1.);

    vec3 halo = vec3(0.);
    vec2 arm = vec2(cos(jitter * 1.44), sin(jitter * 1.44));
    for (int i = 0; i < 14; i++) {
        float reach = (float(i) + .5) / 14.;
        halo += Source(uv + arm * reach * .0575 / aspect).rgb * (1.2 - sqrt(reach));
        arm = mat2(-.7374, .6755, -.6755, -.7374) * arm;
    }

    vec2 toSun = clamp(sun.xy, -.4, 1.4) - uv;
    float sky = 0., weight = 1.;
    for (int i = 0; i < 10; i++, weight *= .92) sky += Source(uv + toSun * (float(i) + jitter) / 11.).a * weight;
    vec2 away = (sun.xy - uv) * aspect;
    float shafts = min(sky / 7.1 * exp(-dot(away, away) * 1.6) * sun.z, 1.);

    vec3 glow = halo * .128 * bloom + fogSun / (fogSun + 1.) * shafts + Flare(away, aspect) * flare;
#ifdef GLARE
    glow += Glare(uv, glow);
#endif
    result = vec4(glow, 1.);
}
#endif
