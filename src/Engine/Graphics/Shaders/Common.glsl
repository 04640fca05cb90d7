// Stands before every shader. PASS marks what the vertex stage hands to the pixel stage.
#ifdef VERTEX
#define PASS out
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 detailUv;
layout(location = 3) in vec2 pictureUv;
layout(location = 4) in vec4 paint;
layout(location = 5) in vec4 surface;   // detail, gloss, glow, leaf
layout(location = 6) in vec4 exposed;   // to the sky, to the wind

// Makes one triangle that covers the viewport at the far plane, and gives the corner's place from 0 to 1.
vec2 CoverScreen() {
    vec2 corner = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
    gl_Position = vec4(corner * 2. - 1., 1., 1.);
    return corner;
}
#else
#define PASS in
out vec4 result;
#endif

uniform mat4 model, worldToClip;
uniform vec4 tint;
uniform vec3 eye, lightFrom, sunAt, sunLight, skyLight, groundLight, zenith, fogFar, fogSun;
uniform vec3 fogShape;   // density, falloff with height, start
uniform float exposure, time;
uniform sampler2D picture, noiseMap;   // noise: clouds in red, the slopes of ripples in green and blue
uniform vec4 pictureLay;               // repeats, offset
uniform vec2 meshHeights;              // the lowest and the highest in the mesh's own space
uniform float _NoiseScale;             // an actor comes apart in slices as it grows from 0

// Where a pixel of a mesh lies, for whoever asks; the linker drops the rest.
PASS vec3 spotWorld, spotLocal, spotFacing;
PASS vec2 spotUv, spotSkin;   // the second needs no texture, and stays in its place on a figure that moves

#ifdef VERTEX
void PassSpot(vec3 world, vec3 facing) {
    spotWorld = world;
    spotLocal = position;
    spotFacing = facing;
    spotSkin = detailUv;
    spotUv = pictureUv * pictureLay.xy + pictureLay.zw;
}
#else
// 0 where the surface faces the eye, 1 along its outline.
float SpotGrazing() {
    return 1. - abs(dot(normalize(spotFacing), normalize(eye - spotWorld)));
}
#endif

// The passes after the scene read the lower left part of a texture that may be larger.
uniform sampler2D source;
uniform vec2 sourceSize, sourceTexel;

vec4 Source(vec2 uv) {
    return textureLod(source, min(uv * sourceSize, sourceSize - .5) * sourceTexel, 0.);
}

uniform sampler2D depthMap;
uniform vec4 depthShape;   // its texel, the near and the far plane

// Metres ahead of a camera that reads depth.
float Depth(vec2 uv) {
    float stored = textureLod(depthMap, min(uv * sourceSize, sourceSize - .5) * depthShape.xy, 0.).r;
    return depthShape.z * depthShape.w / (depthShape.w - stored * (depthShape.w - depthShape.z));
}

// From 0 to 1, without a pattern.
vec3 Scatter(vec3 seed) {
    seed = fract(seed * vec3(.1031, .1030, .0973));
    seed += dot(seed, seed.yxz + 33.33);
    return fract((seed.xxy + seed.yxx) * seed.zyx);
}

float Luma(vec3 color) {
    return dot(color, vec3(.3, .59, .11));
}

vec3 Linear(vec3 color) {
    return color * color * (color * .3 + .7);
}

vec3 Tone(vec3 light) {
    light *= exposure;
    return sqrt(clamp(light * (2.51 * light + .03) / (light * (2.43 * light + .59) + .14), 0., 1.));
}

vec3 Haze(vec3 direction) {
    float towardsSun = max(dot(direction, sunAt), 0.);
    towardsSun *= towardsSun;
    return mix(fogFar, fogSun, towardsSun * towardsSun * towardsSun);
}

// The fog's colour, and its share of what is seen at a point.
vec4 Fog(vec3 world) {
    float way = distance(world, eye);
    float thinning = exp(-fogShape.y * max(world.y + eye.y, 0.));
    return vec4(Haze((world - eye) / way), 1. - exp(-max(way - fogShape.z, 0.) * fogShape.x * thinning));
}
