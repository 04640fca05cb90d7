// A figure of light: lines climb through it, its outline is bright, and now and then a slice slips.
uniform vec2 _MainTexOffset, _NormalMapOffset;   // of the lines, and of the interference
uniform float _CamDistance = 8.;

#ifdef VERTEX
vec3 Shift(vec3 world, vec3 facing) {
    vec3 chance = Scatter(vec3(floor(world.y * 5.), floor(time * 9.), 3.));
    return world + vec3(chance.y - .5, 0., chance.z - .5) * (step(.95, chance.x) * .14);
}
#else
vec4 Coat(vec4 color) {
    // From afar the lines are coarser, or they would crawl.
    float perMetre = 220. / exp2(floor(log2(max(_CamDistance, 2.))));
    float lines = abs(fract((spotWorld.y + _MainTexOffset.y) * perMetre * .5) - .5) * 2.;
    float noise = textureLod(noiseMap, vec2(spotWorld.x + spotWorld.z, spotWorld.y * 6.) * .1 + _NormalMapOffset, 0.).r;
    float sweep = fract(spotWorld.y * .4 + _MainTexOffset.x), rim = SpotGrazing();
    float strength = (.3 + .45 * lines + pow(sweep, 12.) * .7) * (.55 + noise) + rim * rim * 1.1;
    return vec4(tint.rgb * (.3 + Luma(color.rgb) * 1.2) * strength, min(.3 + .5 * strength, 1.)) * tint.a;
}
#endif
