#include "engine/staging/LivePicture.h"

namespace engine {

namespace {
std::vector<LivePicture*> livePictures;
}  // namespace

LivePicture::LivePicture(Camera& camera, int width, int height)
    : camera(&camera),
      target(width, height),
      sprite(std::make_shared<const Sprite>("what a camera sees", target.Shown())) {
    livePictures.push_back(this);
}

LivePicture::~LivePicture() {
    std::erase(livePictures, this);
}

bool LivePicture::HasSize(int width, int height) const {
    const Target canvas = target;
    return canvas.width == width && canvas.height == height;
}

const std::vector<LivePicture*>& LivePicture::All() {
    return livePictures;
}

}  // namespace engine
