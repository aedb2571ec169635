#pragma once
// A program that runs on the graphics chip, read from content/shaders.

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/GlHandle.h"
#include "engine/math/Vector.h"

namespace engine {

class Shader {
public:
    // Reads NAME.vert and NAME.frag. Each switch is a name that the text can test with #ifdef; empty ones are off.
    // Throws std::runtime_error with the driver's words when the text is faulty.
    explicit Shader(const std::string& name, const std::vector<std::string_view>& switches = {});
    ~Shader();
    Shader(Shader&& other) noexcept;

    void Use() const;

    // Sets a value of the program in use; an unknown name is ignored, for the driver drops what has no effect.
    void Set(const std::string& name, int value) { glUniform1i(Place(name), value); }
    void Set(const std::string& name, float value) { glUniform1f(Place(name), value); }
    void Set(const std::string& name, const Vector2& value) { glUniform2fv(Place(name), 1, &value.x); }
    void Set(const std::string& name, const Vector3& value) { glUniform3fv(Place(name), 1, &value.x); }
    void Set(const std::string& name, const Vector4& value) { glUniform4fv(Place(name), 1, &value.x); }
    void Set(const std::string& name, const std::vector<Vector3>& values) {
        glUniform3fv(Place(name), GLsizei(values.size()), &values[0].x);
    }
    void Set(const std::string& name, const std::vector<Vector4>& values) {
        glUniform4fv(Place(name), GLsizei(values.size()), &values[0].x);
    }
    void Set(const std::string& name, const std::vector<Matrix>& values) {
        glUniformMatrix4fv(Place(name), GLsizei(values.size()), GL_FALSE, &values[0][0].x);
    }
    void Set(const std::string& name, const Matrix& value) {
        glUniformMatrix4fv(Place(name), 1, GL_FALSE, &value[0].x);
    }

    // Where a value lives, for code that sets it often.
    GLint Place(const std::string& name);

private:
    GLuint program = 0;
    std::map<std::string, GLint> places;
};

}  // namespace engine
