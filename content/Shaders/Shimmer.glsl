// A coat of mirrors: little shows but glints and an outline, until _NoiseScale grows and the wearer with it.
#ifdef VERTEX
vec3 Shift(vec3 world, vec3 facing) {
    return world;
}
#else
vec4 Coat(vec4 color) {
    vec3 shard = Scatter(floor(spotSkin * 7.).xyx);
    float glint = max(abs(fract(shard.x + time * .35 + dot(spotFacing, shard) * .5) - .5) * 14. - 6., 0.);
    float rim = SpotGrazing(), shown = min(_NoiseScale * 3., 1.);
    vec3 mirrored = Tone(skyLight * (1. + shard.y * 2.) + sunLight * glint);
    float sheen = min(.07 + rim * rim * .5 + glint * .6, 1.);
    return mix(vec4(mirrored, .8) * sheen, color, step(shard.z, shown) * mix(.85, 1., shown * shown));
}
#endif
