using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Mixes all voices into one stream on the audio thread, so that slow frames cause no dropouts. The device is opened in the background;
/// sounds played before that start late.
/// </summary>
internal sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    private const int Rate = 44100;
    private static SoundDevice? _open;
    private readonly Lock _lock = new();
    private readonly List<Voice> _voices = [];
    private readonly Task<bool> _opening;
    private int _lastVoice;
    private bool _isMissing;

    public SoundDevice()
    {
        _open = this;
        _opening = Task.Run(Open);
    }

    public int Play(SoundSamples samples, float start, float volume, bool loop)
    {
        _lastVoice++;
        if (_opening is { IsCompleted: true, Result: false })
        {
            if (!_isMissing)
                EngineLog.Warning("No sound device was found; the game is silent.");
            _isMissing = true;
            return _lastVoice;
        }
        lock (_lock)
            _voices.Add(new(_lastVoice, samples, start, volume, loop));
        return _lastVoice;
    }

    public void SetVolume(int voice, float volume) => Change(voice, found => found.Volume = volume);

    public void Pause(int voice) => Change(voice, static found => found.IsPaused = true);

    public void Resume(int voice) => Change(voice, static found => found.IsPaused = false);

    public void Stop(int voice) => Change(voice, static found => found.IsStopped = true);

    public void Dispose()
    {
        if (_opening.Result)
            Raylib.CloseAudioDevice();
        _open = null;
    }

    private void Change(int voice, Action<Voice> change)
    {
        lock (_lock)
            if (_voices.Find(candidate => candidate.Number == voice) is { } found)
                change(found);
    }

    private static bool Open()
    {
        SilenceAlsa();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return false;
        var stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Mix);
        Raylib.SetAudioStreamVolume(stream, 1 / .6875f); // compensates Raylib's attenuation of centre-panned audio
        Raylib.PlayAudioStream(stream);
        return true;
    }

    /// <summary>Keeps ALSA from flooding the console when there is no sound device.</summary>
    private static void SilenceAlsa()
    {
        if (
            OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint setHandler)
        )
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&IgnoreAlsaError);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void IgnoreAlsaError() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Mix(void* buffer, uint frames) => _open?.Mix(new Span<float>(buffer, (int)frames * 2));

    private void Mix(Span<float> output)
    {
        output.Clear();
        lock (_lock)
        {
            foreach (var voice in _voices)
                voice.AddTo(output, Rate);
            _voices.RemoveAll(static voice => voice.HasEnded);
        }
    }
}
