
// The lamps that move: the few that reach this mesh, the strongest first.
#ifdef SEVERAL_LAMPS
const int LampCount = 4;
#else
const int LampCount = 1;
#endif
uniform vec4 lampAt[LampCount];   // w: one over the squared radius
uniform vec4 lampLight[LampCount], lampAim[LampCount];

vec3 MovingLight(int lamp, vec3 world, vec3 facing) {
    vec3 toLamp = lampAt[lamp].xyz - world;
    float squared = dot(toLamp, toLamp), near = max(1. - squared * lampAt[lamp].w, 0.);
    toLamp *= inversesqrt(squared + .001);
    float share = near * near * (.25 + .75 * max(dot(facing, toLamp), 0.));
#ifdef SEVERAL_LAMPS
    float inCone = clamp(dot(lampAim[lamp], vec4(-toLamp, 1.)), 0., 1.);
    share *= inCone * inCone;
#endif
    return lampLight[lamp].rgb * share;
}

// The fixed lamps, baked into a grid.
#ifdef FIXED_LAMPS
uniform sampler3D gridLights, gridDirections;
uniform vec4 gridCorner;   // w: metres from probe to probe
uniform vec4 gridScale;    // w: the light that a 1 stands for

vec3 InGrid(vec3 world) {
    return (world - gridCorner.xyz) * gridScale.xyz;
}

// Where a surface reads the grid: a little before itself, since the probes behind it lie in its shadow.
vec3 BeforeSurface(vec3 world, vec3 facing) {
    return InGrid(world + facing * (gridCorner.w * .7));
}

vec3 GridLight(vec3 inGrid) {
    vec3 root = textureLod(gridLights, inGrid, 0.).rgb;
    return root * root * gridScale.w;
}

vec3 FixedLight(vec3 world) {
    return GridLight(InGrid(world));
}

// The share of the grid's light that a surface takes by the way it faces.
float GridShare(vec3 inGrid, vec3 facing) {
    vec3 from = textureLod(gridDirections, inGrid, 0.).rgb * 2. - 1.;
    return max(.5 + .5 * dot(from, facing) - .12 * dot(from, from), .1) * 1.15;
}

#ifdef FINE
const int MirroredCount = 6;
#else
const int MirroredCount = 4;
#endif
uniform vec4 mirroredAt[MirroredCount], mirroredLight[MirroredCount];

// What a rough, level mirror makes of the lamps: streaks that reach towards the eye.
vec3 MirroredLamps(vec3 world, vec3 mirrored) {
    vec3 light = vec3(0.);
    for (int i = 0; i < MirroredCount; i++) {
        vec3 off = normalize(mirroredAt[i].xyz - world) - mirrored;
        float across = off.x * mirrored.z - off.z * mirrored.x;
        float near = 1. / (1. + across * across * 520. + dot(off, off) * 22.);
        light += mirroredLight[i].rgb * (near * near);
    }
    return light;
}
#endif
