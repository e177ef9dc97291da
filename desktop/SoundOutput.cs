using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Keeps the system's sound device open: opens it in the background and, when it stops fetching samples, closes it and opens it again. So
/// sound returns when a sound server restarts or a device is plugged in.
/// </summary>
internal sealed unsafe partial class SoundOutput : IDisposable
{
    public const int Rate = 44100;

    /// <summary>A device that has fetched nothing for so many seconds is lost.</summary>
    private const int Patience = 2;
    private static readonly TimeSpan _longestClose = TimeSpan.FromSeconds(1);

    private static SoundOutput? _open;
    private readonly Mixer _mix;
    private readonly ManualResetEventSlim _isEnding = new();
    private readonly Task _work;
    private volatile bool _hasFetched;
    private volatile int _audioThread;

    /// <param name="mix">Fills a stereo buffer. Called on the device's thread.</param>
    public SoundOutput(Mixer mix)
    {
        _mix = mix;
        _open = this;
        if (OperatingSystem.IsLinux())
            SetVariable("PULSE_LATENCY_MSEC", "60", overwrite: 0); // its default of 20 ms has gaps while the machine is busy
        _work = Task.Factory.StartNew(KeepOpen, TaskCreationOptions.LongRunning);
    }

    public delegate void Mixer(Span<float> output);

    public void Dispose()
    {
        _isEnding.Set();
        _work.Wait(_longestClose);
        _open = null;
    }

    private void KeepOpen()
    {
        SilenceAlsa();
        bool isOpen = Open(),
            wasOpen = true;
        float[] unheard = new float[Patience * Rate * 2];
        while (!_isEnding.Wait(TimeSpan.FromSeconds(Patience)))
        {
            if (_hasFetched)
            {
                _hasFetched = false;
                continue;
            }
            _mix(unheard); // sounds go on without a device, or all of them would start at its return
            if (isOpen)
                Close();
            isOpen = Open();
            if (isOpen != wasOpen)
                EngineLog.Warning(isOpen ? "There is sound again." : "There is no sound device; the game is silent until it finds one.");
            wasOpen = isOpen;
        }
        if (isOpen)
            Close();
    }

    private static bool Open()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return false;
        var stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fetch);
        Raylib.SetAudioStreamVolume(stream, 1 / .6875f); // compensates Raylib's attenuation of centre-panned audio
        Raylib.PlayAudioStream(stream);
        return true;
    }

    /// <summary>
    /// Closing waits for the audio thread, which on Linux waits for the sound server, for ever if that has ended. Any handled signal wakes it.
    /// </summary>
    private void Close()
    {
        if (!OperatingSystem.IsLinux())
        {
            Raylib.CloseAudioDevice();
            return;
        }
        const int continued = 18;
        using var handler = PosixSignalRegistration.Create(PosixSignal.SIGCONT, static _ => { });
        using var waker = new Timer(_ => SignalThread(Environment.ProcessId, _audioThread, continued), null, 100, 100);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fetch(void* buffer, uint frames)
    {
        if (_open is not { } output)
            return;
        if (!output._hasFetched && OperatingSystem.IsLinux())
            output._audioThread = GetThread();
        output._hasFetched = true;
        output._mix(new(buffer, (int)frames * 2));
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

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libc", EntryPoint = "gettid")]
    private static partial int GetThread();

    [LibraryImport("libc", EntryPoint = "tgkill")]
    private static partial int SignalThread(int process, int thread, int signal);
}
