/*
 * Turns a pair of shader texts into a linked program and finds where its values live. The
 * constructor compiles the vertex text and the fragment text, each made of a fixed head, the
 * switches and the file with its includes, and links the two. A file that can't be opened, a text
 * that doesn't compile or a failed link ends in a std::runtime_error that names the shader.
 */
#include "engine/draw/Shader.h"

#include <fstream>
#include <sstream>
#include <stdexcept>

namespace engine {

namespace {

std::string ReadText(const std::string& file) {
    std::ifstream stream("content/shaders/" + file);
    if (!stream) throw std::runtime_error("content/shaders/" + file + ": no such file");
    std::ostringstream text;
    text << stream.rdbuf();
    return text.str();
}

// The text with every line #include "FILE" replaced by that file.
std::string WithIncludes(const std::string& file) {
    std::istringstream lines(ReadText(file));
    std::string text;
    for (std::string line; std::getline(lines, line);) {
        // Only a line of exactly this form counts; an indented one goes to the driver as it
        // stands. The name lies between the 10 characters in front and the last quote: #include
        // "light.glsl" has 21, so 21 - 11 = 10 are taken.
        bool include = line.starts_with("#include \"") && line.ends_with('"');
        text += (include ? WithIncludes(line.substr(10, line.size() - 11)) : line) + "\n";
    }
    return text;
}

GLuint Compile(GLenum kind, const std::string& file, const std::vector<std::string_view>& switches) {
    // The version has to come first in the text, so the files must not bring one of their own. The
    // switches stand before the file, so that its #ifdef lines, and those of included files, see
    // them.
    std::string text =
        "#version 300 es\nprecision highp float;\nprecision highp int;\nprecision highp sampler2DShadow;\n";
    for (std::string_view name : switches) {
        if (!name.empty()) text += "#define " + std::string(name) + "\n";
    }
    text += WithIncludes(file);

    GLuint shader = glCreateShader(kind);
    const char* start = text.c_str();
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    GLint done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (done) return shader;

    // The log has to be fetched before the shader is deleted.
    char problem[2000] = "";
    glGetShaderInfoLog(shader, sizeof problem, nullptr, problem);
    glDeleteShader(shader);
    throw std::runtime_error("content/shaders/" + file + ": " + problem);
}

}  // namespace

Shader::Shader(const std::string& name, const std::vector<std::string_view>& switches) {
    GLuint vertex = Compile(GL_VERTEX_SHADER, name + ".vert", switches);
    GLuint fragment = Compile(GL_FRAGMENT_SHADER, name + ".frag", switches);
    program = glCreateProgram();
    for (GLuint part : {vertex, fragment}) {
        glAttachShader(program, part);
        // This only marks the shader: it lives on while it is attached, and goes with the program.
        glDeleteShader(part);
    }
    glLinkProgram(program);
    GLint done = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &done);
    if (done) return;

    char problem[2000] = "";
    glGetProgramInfoLog(program, sizeof problem, nullptr, problem);
    glDeleteProgram(program);
    throw std::runtime_error("content/shaders/" + name + ": " + problem);
}

Shader::~Shader() {
    // A shader that was moved from holds 0. Without a context there is nothing left to call the
    // driver with.
    if (program && SDL_GL_GetCurrentContext()) glDeleteProgram(program);
}

// The other one is left with 0, or its destructor would delete the program that now belongs here.
Shader::Shader(Shader&& other) noexcept : program(std::exchange(other.program, 0)), places(std::move(other.places)) {}

void Shader::Use() const {
    glUseProgram(program);
}

GLint Shader::Place(const std::string& name) {
    // The driver is asked once for each name. The -1 of an unknown name is kept too.
    auto [place, isNew] = places.try_emplace(name, -1);
    if (isNew) place->second = glGetUniformLocation(program, name.c_str());
    return place->second;
}

}  // namespace engine
