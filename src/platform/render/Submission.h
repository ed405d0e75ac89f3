#pragma once
#include <SDL.h>

#include <span>

// What is submitted takes memory until it is drawn: 60 bytes a triangle in the renderer, and about 450 more
// in a software driver. Both keep the room that their largest frame needed, the driver once for each render
// pass that was under way at the same time. So frames are flushed in portions, and a software driver, unlike
// a graphics card, has to finish each portion and each pass before it gets the next.
namespace platform {

/// Finds out which kind of driver the renderer has. Call it once the renderer is set.
void beginSubmitting();
void setRenderTarget(SDL_Texture* target);
void submitTriangles(SDL_Texture* texture, std::span<const SDL_Vertex> vertices,
                     std::span<const int> indices);

}  // namespace platform
