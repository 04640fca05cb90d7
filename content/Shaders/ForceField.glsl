// A shell of cells that is bright along its outline. A hit sends a ring over it; it is taken down from the top.
uniform vec3 _Position;   // of the last hit, in the mesh's space
uniform float _BrightnessCollision, _EffectTime;
uniform float _RimPower = 3., _MaxHeight = 1., _MeshOffset;
uniform float _SpeedX = .25, _multiplierAlphaTexture = 1., _CellsPerMetre = 3.;
uniform vec2 _MainTexOffset;

#ifdef VERTEX
vec3 Shift(vec3 world, vec3 facing) {
    return world + facing * _MeshOffset;
}
#else
// 0 in the middle of a six-sided cell and 1 on its edge; then the cell's place.
vec3 Cell(vec2 place) {
    const vec2 Step = vec2(1., 1.732);
    vec2 even = mod(place, Step) - Step * .5, odd = mod(place - Step * .5, Step) - Step * .5;
    vec2 within = dot(even, even) < dot(odd, odd) ? even : odd;
    return vec3(2. * max(abs(within.x), dot(abs(within), Step * .5)), floor((place - within) * 2. + .25));
}

vec4 Coat(vec4 color) {
    float toTop = _MaxHeight * 1.06 - (spotLocal.y - meshHeights.x) / max(meshHeights.y - meshHeights.x, .001);
    vec3 axis = abs(spotFacing), middle = model[3].xyz, around = spotWorld - middle;
    vec2 place = axis.y > max(axis.x, axis.z) * 1.6 ? around.xz : axis.x > axis.z ? around.zy : around.xy;
    vec3 cell = Cell((place + _MainTexOffset) * _CellsPerMetre);
    float edges = smoothstep(.84, .98, cell.x);
    float pulse = max(abs(fract(Scatter(cell.yzy).x + time * _SpeedX) - .5) * 8. - 3., 0.);

    float fromHit = distance(spotWorld, (model * vec4(_Position, 1.)).xyz);
    float ring = max(1. - abs(fromHit - (1. - min(_EffectTime, 1.)) * 3.2) * 2.5, 0.);
    float hit = (ring * (.2 + edges) + 1.2 / (1. + fromHit * fromHit * 14.)) * _BrightnessCollision * .25;
    float rim = pow(max(SpotGrazing(), .001), max(_RimPower, 1.5));
    float hem = (1. - smoothstep(0., .05, toTop)) * 2.;

    float strength = (.14 + edges * .36 + pulse * .2) * _multiplierAlphaTexture + rim + hit + hem;
    vec3 light = color.rgb * strength + color.a * max(strength - 1., 0.) * .5;
    return vec4(light, color.a * min(strength, 1.) * .85) * step(0., toTop) * step(.001, _MaxHeight);
}
#endif
