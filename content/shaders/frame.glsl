// What is the same for everything in one picture.
layout(std140) uniform Frame {
    mat4 toScreen;
    mat4 toShadow;     // from the world to the shadow map, where all counts from 0 to 1
    vec3 eye;
    float pixelSize;   // how many units one pixel is wide at a distance of 1
    vec3 sunDirection;
    float shadowBias;  // how far surfaces step out of their own shadow
    vec3 sun;
    float fill;
    vec3 skyBelow;
    float shadowTexel; // the size of one shadow pixel on the map
    vec3 skyAbove;
    vec3 fillColor;
    vec3 shadeColor;   // what narrow places leave of the sky's light
    vec3 rimColor;
};
