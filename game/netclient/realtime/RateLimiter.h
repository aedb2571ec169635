#pragma once
// Decides how fast a client may write to a realtime server.

#include <algorithm>

#include "engine/core/Time.h"

namespace game {

class IRateLimiter {
public:
    virtual ~IRateLimiter() = default;
    virtual bool HasTokens() = 0;
    virtual void ConsumeTokens(int count) = 0;
};

class UnlimitedRate : public IRateLimiter {
public:
    bool HasTokens() override { return true; }
    void ConsumeTokens(int) override {}
};

// Begins with some tokens and gets one back in each stretch of real time, never more than there were.
class RateLimiter : public IRateLimiter {
public:
    RateLimiter(int tokenCount, float secondsPerToken)
        : maxTokens(tokenCount), tokenCount(tokenCount), secondsPerToken(secondsPerToken) {}

    bool HasTokens() override {
        const double now = engine::Time::Real();
        if (tokenCount >= maxTokens) lastTokenTime = now;
        while (tokenCount < maxTokens && now - lastTokenTime >= secondsPerToken) {
            tokenCount++;
            lastTokenTime += secondsPerToken;
        }
        return tokenCount > 0;
    }
    void ConsumeTokens(int count) override { tokenCount -= count; }

private:
    const int maxTokens;
    int tokenCount;
    const float secondsPerToken;
    double lastTokenTime = engine::Time::Real();
};

}  // namespace game
