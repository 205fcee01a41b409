#pragma once

#include <fstream>
#include <string>

// Writes down what the game's mixer gives out, in virtual time: a WAV file of 32-bit floats in stereo, 44,100 a second.
// There from before the sound is opened until before it is closed.
class Ear {
public:
    explicit Ear(const std::string& file);
    ~Ear();

    void Hear(double seconds);

private:
    void WriteHeader();

    std::ofstream wav_;
    std::string pipeName_;
    int pipe_ = -1;
    double heard_ = 0;    // in samples of one side
    unsigned bytes_ = 0;  // written so far
};
