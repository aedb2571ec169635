/*
 * Draws the same four corners once for each part, with the scissor keeping the shader's output
 * inside it, and finally switches the scissor off.
 */
#include "engine/draw/PartFiller.h"

namespace engine {

void PartFiller::Fill(const std::vector<PixelPart>& parts) const {
    glBindVertexArray(noPoints);
    glEnable(GL_SCISSOR_TEST);
    for (const PixelPart& part : parts) {
        glScissor(part.left, part.top, part.right - part.left, part.bottom - part.top);
        glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    }
    glDisable(GL_SCISSOR_TEST);
    glBindVertexArray(0);
}

}  // namespace engine
