// A building that is only its dark plan above what has been built: nothing at _AlturaNegro 0.05, all _Height metres at -0.05.
uniform float _AlturaNegro;
uniform float _Height;

#ifdef VERTEX
vec3 Shift(vec3 world, vec3 facing) {
    return world;
}
#else
vec4 Coat(vec4 color) {
    float above = spotWorld.y - _Height * (.5 - _AlturaNegro * 10.);
    float lines = smoothstep(.42, .5, abs(fract(spotWorld.y * 2.) - .5));
    vec3 plan = vec3(.06, .1, .17) + vec3(.1, .17, .26) * (Luma(color.rgb) + lines * .5);
    vec3 level = vec3(1., .62, .2) * (1. - smoothstep(0., .07, abs(above)));
    return vec4(mix(color.rgb, plan, step(0., above)) + level, color.a);
}
#endif
