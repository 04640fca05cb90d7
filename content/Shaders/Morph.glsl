// The change spreads in blotches behind a glowing edge, and leaves grey-green skin with lit veins.
uniform float _Morphing;

#ifdef VERTEX
vec3 Shift(vec3 world, vec3 facing) {
    float changing = sin(clamp(_Morphing, 0., 1.) * 3.1416);
    return world + facing * (sin(world.y * 17. - time * 14.) * changing * .018);
}
#else
vec4 Coat(vec4 color) {
    float noise = textureLod(noiseMap, spotSkin * .22, 0.).r;
    float past = min(_Morphing, 1.) * 1.2 - .1 - noise;
    float veins = (1. - smoothstep(0., .025, abs(noise - .5))) * .45, edge = 1. - smoothstep(0., .06, abs(past));
    vec3 changed = vec3(.84, 1., .76) * (Luma(color.rgb) * .9 + .1) + vec3(.35, 1., .3) * veins;
    return vec4(mix(color.rgb, changed, step(0., past)) + vec3(.4, 1., .3) * edge, color.a);
}
#endif
