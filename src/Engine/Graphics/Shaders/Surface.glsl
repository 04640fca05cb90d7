// Lit surfaces. Vertices work out the light, as a part that is always there and a part that shadows take away;
// a pixel only adds shadow, lamps, detail and tone. FAR things are finished in their vertices.
// With several samples to a pixel, its middle may lie outside a thin triangle, where the light would be extrapolated
// into a bright speck; "centroid" keeps it inside.
#ifdef FAR
PASS vec3 color;
#else
centroid PASS vec4 ambient;   // w: the detail's u
centroid PASS vec4 direct;    // w: the detail's v
centroid PASS vec4 fog;       // w: what the fog lets through
PASS vec4 inShadow;           // w: the detail's number
centroid PASS vec4 painted;   // w: the share of the fixed lamps' light that it takes
PASS vec3 inGrid;
PASS float opacity, soaked;
#endif
// The fixed lamps' light is looked up for each pixel, or for each vertex where it is faint.
#if defined(FIXED_LAMPS) && !defined(FAR) && !defined(FAINT_LAMPS)
#define LAMPLIT_PIXELS
#endif
#ifdef POLISHED
PASS vec3 inMirror;   // its place in the mirrored picture, times the last part
#endif

// So many of the moving lamps are worked out for each pixel, the rest for each vertex. People have many vertices.
#if defined(FINE)
const int PixelLamps = LampCount;
#elif defined(CONES) && defined(ACTOR)
const int PixelLamps = 1;
#elif defined(CONES)
const int PixelLamps = 2;
#else
const int PixelLamps = 0;
#endif

#if defined(WET) || defined(DAMP)
// What a puddle mirrors of the sky, and how much it mirrors, when one looks down at it so steeply.
vec3 SkyInPuddle(float down) {
    return mix(fogFar, zenith, clamp(down * 2., 0., 1.));
}

float WetShare(float down) {
    float grazing = 1. - abs(down);
    grazing *= grazing;
    return .08 + .7 * grazing * grazing;
}
#endif

#ifdef VERTEX
uniform mat4 worldToShadow, worldToMirror;
uniform float glow, sceneryGlow, fillLight, skyShare, rim, wind, wet;

#ifdef DAMP
// Wet ground at the low level: broad puddles that mirror only the sky, laid over the surface as fog is.
vec4 Wetted(vec4 fog, vec3 world, float soaked) {
    float puddle = smoothstep(.46, .62, textureLod(noiseMap, world.xz * .085, 0.).r * soaked);
    float down = -normalize(world - eye).y, share = WetShare(down) * mix(.3 * soaked, 1., puddle);
    return vec4(fog.rgb + SkyInPuddle(down) * (share * fog.w), fog.w * (1. - share) * (1. - .4 * soaked));
}
#endif

vec3 Swayed(vec3 world) {
    float phase = time * 1.3 + world.x * .35 + world.z * .27;
    vec2 wave = abs(fract(vec2(phase * .159, phase * .37 + world.y * .21)) * 2. - 1.);
    wave = wave * wave * (6. - 4. * wave) - 1.;
    return world + vec3(wave.x + .3 * wave.y, .35 * wave.y, .6 * wave.x) * (wind * exposed.y);
}

#ifdef COPIES
uniform mat4 models[16];
#define model models[gl_InstanceID]
#endif

// People and machines, and whatever else has values in its material.
#ifdef ACTOR
uniform vec3 rimLight, frontLight;
uniform float standsOut, nearness;
uniform float _MultiplierDamage;   // glows red, then white
uniform float _SpecRange;          // a shot's light, up to 7.5
uniform float DRONEVISION_ON;      // is white hot

float Slice(vec3 world) {
    return fract(floor(world.y * 14.) * .618 + floor(time * 16.) * .377) - .5;
}

// The rim is faint on whoever is near, and grows with the distance at which it is needed.
vec3 ActorLight(vec3 world, vec3 facing, vec3 albedo, float towardsEye) {
    float far = smoothstep(3., 9., distance(world, eye) * sqrt(nearness)), edge = 1. - towardsEye;
    vec3 outline = rimLight * (albedo + .16) * (edge * edge * edge * (.75 + .5 * facing.y) * (.1 + far * 1.4));
    vec3 light = (outline + frontLight * albedo * (towardsEye * (.15 + .85 * far))) * standsOut;
    light += vec3(3., .55, .15) * (_MultiplierDamage * (.3 + edge));
#ifndef COATED
    light += vec3(.1, .7, 1.1) * (min(_NoiseScale * 4., 1.) * (max(Slice(world), 0.) + edge * edge));
#endif
    light += (albedo + .1) * vec3(1., .6, .25) * (_SpecRange * .3 * edge * edge);
    return light + vec3(DRONEVISION_ON * (.9 + 9. * towardsEye * towardsEye));
}
#endif

void main() {
    vec3 world = Swayed((model * vec4(position, 1.)).xyz);
    vec3 facing = normalize(mat3(model) * normal);
// A material with a shader of its own makes of the noise what it likes.
#if defined(COATED)
    world = Shift(world, facing);
#elif defined(ACTOR)
    world.xz += Slice(world) * _NoiseScale * .5;
#endif
    vec3 albedo = Linear(paint.rgb * tint.rgb);
    float up = facing.y * .5 + .5, towardsLight = dot(facing, lightFrom), sky = exposed.x * skyShare;
#ifdef SCENERY
    float shining = surface.z * sceneryGlow + glow;
#else
    float shining = surface.z + glow;
#endif

    vec3 lamps = vec3(0.);
    for (int i = PixelLamps; i < LampCount; i++) lamps += MovingLight(i, world, facing);
#if defined(FIXED_LAMPS) && defined(FAR)
    lamps += GridLight(BeforeSurface(world, facing)) * .6;
#elif defined(FAINT_LAMPS)
    vec3 before = BeforeSurface(world, facing);
    lamps += GridLight(before) * GridShare(before, facing);
#endif
    vec3 always = albedo * (mix(groundLight, skyLight, up) * sky + lamps + shining * 9.);
    vec3 sunlit = albedo * sunLight * (max(towardsLight, 0.) + surface.w * (.3 + .45 * max(-towardsLight, 0.)));
    vec4 haze = Fog(world);
    haze.a *= max(1. - shining * 4., .4);
#ifndef SCENERY
    vec3 toEye = normalize(eye - world);
    float towardsEye = max(dot(facing, toEye), 0.), grazing = 1. - towardsEye;
    grazing *= grazing;
    grazing *= grazing;
    float sharpness = exp2(2. + surface.y * 7.);
    float highlight = pow(max(dot(facing, normalize(lightFrom + toEye)), .0001), sharpness) * (sharpness * .04 + .3);
    vec3 mirror = (albedo + .125) * surface.y;
    always += skyLight * sky * (grazing * rim * (.2 + up) * (albedo + .25)
        + mirror * (grazing * 1.5 + smoothstep(.1, .9, reflect(-toEye, facing).y) * .35));
    always += albedo * vec3(1., .9, .75) * (fillLight * sky * max(dot(facing, toEye) * .7 + up * .6, 0.));
    sunlit += sunLight * mirror * (max(towardsLight, 0.) * highlight);
#endif
#ifdef ACTOR
    always += ActorLight(world, facing, albedo, towardsEye);
    haze.a *= 1. - .85 * standsOut;
#endif

#ifdef FAR
    // No shadows reach this far; what sees little of the sky is likely to see little of the sun.
    color = Tone(mix(always + sunlit * (.35 + .55 * sky), haze.rgb, haze.a));
#else
    ambient = vec4(always, detailUv.x);
    direct = vec4(sunlit, detailUv.y);
    inShadow = vec4((worldToShadow * vec4(world + facing * .025, 1.)).xyz * .5 + .5, surface.x * 255.);
    fog = vec4(haze.rgb * haze.a, 1. - haze.a);
    painted = vec4(albedo, 1.);
#ifdef LAMPLIT_PIXELS
    inGrid = BeforeSurface(world, facing);
#ifndef FINE
    painted.w = GridShare(inGrid, facing);
#endif
#endif
    opacity = paint.a * tint.a;
    soaked = wet * smoothstep(.9, .98, facing.y) * smoothstep(.3, .55, sky) * step(surface.w, 0.);
#ifdef DAMP
    fog = Wetted(fog, world, soaked);
#endif
#endif
#ifdef POLISHED
    vec4 mirrored = worldToMirror * vec4(world, 1.);
    inMirror = vec3(mirrored.xy * .5 + mirrored.w * .5, mirrored.w);
#endif
    PassSpot(world, facing);
    gl_Position = worldToClip * vec4(world, 1.);
}
#elif defined(FAR)
void main() {
    result = vec4(color, 0.);
}
#else
uniform sampler2DArray details;
uniform sampler2DShadow shadowMap;
uniform float shadowTexel, cutoff;

float SunAt(vec2 offset) {
    return texture(shadowMap, vec3(inShadow.xy + offset * shadowTexel, inShadow.z));
}

float Sun() {
#if defined(FINE)
    float sun = 0.;
    for (int x = -1; x <= 1; x++)
        for (int y = -1; y <= 1; y++) sun += SunAt(vec2(x, y) * 1.2) / 9.;
#elif defined(SOFT)
    float sun = (SunAt(vec2(.8, .45)) + SunAt(vec2(-.8, -.45))) * .5;
#else
    float sun = SunAt(vec2(0.));
#endif
    vec2 fromMiddle = abs(inShadow.xy - .5);
    return mix(sun, .7, clamp(max(fromMiddle.x, fromMiddle.y) * 12. - 5., 0., 1.));
}

vec3 Lamplight() {
    vec3 light = vec3(0.);
    for (int i = 0; i < PixelLamps; i++) light += MovingLight(i, spotWorld, spotFacing);
#if defined(LAMPLIT_PIXELS) && defined(FINE)
    light += GridLight(inGrid) * GridShare(inGrid, spotFacing);
#elif defined(LAMPLIT_PIXELS)
    light += GridLight(inGrid) * painted.w;
#endif
    return light * painted.rgb;
}

#ifdef WET
// Level ground is darker, and mirrors a little everywhere and well in its puddles; the grain ruffles what it mirrors.
vec3 Wetted(vec3 light, float grain) {
    float hollow = textureLod(noiseMap, spotWorld.xz * .085, 0.).r + (1. - grain) * .25;
    float puddle = smoothstep(.52, .58, hollow * soaked);
    vec3 mirrored = normalize(spotWorld - eye) * vec3(1., -1., 1.);
    vec3 seen = SkyInPuddle(mirrored.y);
#ifdef FIXED_LAMPS
    seen += MirroredLamps(spotWorld, mirrored + vec3(mirrored.z, 0., -mirrored.x) * ((grain - 1.) * (.3 - .18 * puddle))) * 1.5;
#endif
    return mix(light * (1. - .4 * soaked), seen, WetShare(mirrored.y) * mix(.3 * soaked * grain * grain, 1., puddle));
}
#endif

#ifdef POLISHED
uniform sampler2D mirrorMap;
uniform vec2 toMirror;
uniform float polish;

// What stands on the ground is seen in it, better at a slant. The floor is not quite even, so what it mirrors is smeared.
vec3 Polished(vec3 color) {
    vec2 place = clamp(inMirror.xy / inMirror.z, 0., 1.) * toMirror;
    vec2 smear = vec2(0., toMirror.y * .007);
    vec3 seen = (textureLod(mirrorMap, place, 0.).rgb * 2. + textureLod(mirrorMap, place + smear, 0.).rgb
        + textureLod(mirrorMap, place - smear, 0.).rgb) * .25;
    float grazing = 1. - abs(normalize(spotWorld - eye).y);
    float share = polish * (.16 + .6 * grazing * grazing * grazing);
    return color * (1. - share) + seen * share;
}
#endif

void main() {
    float grain = texture(details, vec3(ambient.w, direct.w, inShadow.w)).r * 2.;
    vec3 light = direct.rgb * Sun();
#if defined(FINE) || defined(CONES) || defined(LAMPLIT_PIXELS)
    light += Lamplight();
#endif
#if defined(GROUND)
    vec4 ground = texture(picture, spotUv);
    light = (light + ambient.rgb * ground.a) * ground.rgb * ground.rgb;
#elif defined(TEXTURED)
    vec4 texel = texture(picture, spotUv);
    light = (light + ambient.rgb) * Linear(texel.rgb);
#else
    light += ambient.rgb;
#endif
#ifdef CUTOUT
    if (texel.a < cutoff) discard;
#endif
    light *= grain;
#ifdef WET
    light = Wetted(light, grain);
#endif
    result = vec4(Tone(light * fog.a + fog.rgb), 1.);
#ifdef POLISHED
    result.rgb = Polished(result.rgb);
#endif
#ifdef GLASS
    result *= opacity;
#endif
#ifdef COATED
    result = Coat(result);
#endif
#ifndef GLASS
    result.a = 0.;
#endif
}
#endif
