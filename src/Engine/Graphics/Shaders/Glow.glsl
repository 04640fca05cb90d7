// Bloom from a spiral of taps round the pixel; sun shafts from the sky that shows on its way to the sun.
PASS vec2 uv;
uniform vec3 sun;   // its place, and the shafts' strength
uniform float bloom;

void main() {
#ifdef VERTEX
    uv = CoverScreen();
#else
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

    result = vec4(halo * .128 * bloom + fogSun / (fogSun + 1.) * shafts, 1.);
#endif
}
