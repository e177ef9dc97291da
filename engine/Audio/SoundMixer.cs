/*
 * Passes each step on to the sound device and keeps no state of its own.
 */
namespace GameEngine;

public sealed class SoundMixer(ISoundDevice device)
{
    internal void Step() => device.Update();
}
