/*
 * Enters each live picture in a list for as long as it exists, so that All() can hand them out.
 */
#include "engine/staging/LivePicture.h"

#include "engine/Engine.h"
#include "engine/staging/Theatre.h"

namespace engine {

namespace {
std::vector<LivePicture*> livePictures;
}  // namespace

// The picture is built before the sprite, which needs its canvas; the order in the header decides
// this.
LivePicture::LivePicture(Camera& camera, int width, int height)
    : camera(&camera),
      picture(Engine::Current().theatre->looks.HouseLight(), width, height),
      sprite(std::make_shared<const Sprite>("what a camera sees", picture.Canvas().Shown())) {
    livePictures.push_back(this);
}

LivePicture::~LivePicture() {
    std::erase(livePictures, this);
}

const std::vector<LivePicture*>& LivePicture::All() {
    return livePictures;
}

}  // namespace engine
