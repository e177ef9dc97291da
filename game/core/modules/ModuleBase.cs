using Google.Protobuf;
using ID = Clientproto.ID;

namespace Hotfix.Engine.Module;

/// <summary>
/// A feature of the game. Its marked handlers hear events from its creation to its destruction. Its timers, requests and dialogs belong to
/// the time between activation and deactivation and end with it.
/// </summary>
public abstract partial class ModuleBase : BaseObject
{
    private readonly EventListener<ModuleBase> _eventListener;
    private readonly HashSet<int> _timerHandles = [];
    private CancellationTokenSource? _cts;

    protected ModuleBase() => _eventListener = new(this);

    public void Activate()
    {
        _cts?.Dispose();
        _cts = new();
        OnActivate();
    }

    public void Deactivate()
    {
        RemoveAllTimers();
        OnDeactivate();
        _cts?.Cancel();
    }

    /// <summary>Cancelled when the module is deactivated.</summary>
    public CancellationToken GetDestroyToken() => _cts!.Token;

    /// <summary>Overrides call this one, or the module hears nothing.</summary>
    protected override void OnCreate() => _eventListener.RegisterEvents(1);

    protected override void OnDestroy()
    {
        _eventListener.UnregisterEvents();
        _cts?.Dispose();
        _cts = null;
    }

    protected virtual void OnActivate() { }

    protected virtual void OnDeactivate() { }

    protected static T GetModule<T>()
        where T : ModuleBase => HotfixApp.GetModule<T>();

    /// <summary>Every so many seconds of game time; the first time after one interval, or at once as well.</summary>
    protected int LoopCall(float interval, Action action, bool immediately = false) =>
        Keep(TimerUtils.LoopCall(interval, action, immediately));

    protected int DelayCall(float duration, Action action) => Keep(TimerUtils.DelayCall(duration, action));

    protected void RemoveTimer(int handle)
    {
        TimerUtils.RemoveTimer(handle);
        _timerHandles.Remove(handle);
    }

    protected void RemoveAllTimers()
    {
        foreach (int handle in _timerHandles)
            TimerUtils.RemoveTimer(handle);
        _timerHandles.Clear();
    }

    protected Task<Response> SendHttpRequest<TRequest, TResponse>(ID cmd, TRequest request, NetworkOptions? options = null)
        where TRequest : IMessage<TRequest>
        where TResponse : class, IMessage<TResponse>, new() =>
        HotfixApp.Instance().GetNetworkManager().SendHttpRequest<TRequest, TResponse>(cmd, request, GetDestroyToken(), options);

    protected static int PlaySoundById(SoundIdDef soundId, bool loop = false) => AudioUtils.PlaySoundById((int)soundId, loop);

    protected static int PlaySoundById(int cfgId, bool loop = false) => AudioUtils.PlaySoundById(cfgId, loop);

    protected static void StopSound(int audioId) => HotfixApp.Instance().GetAudioManager().StopSound(audioId);

    protected static int PlayMusicById(MusicIdDef musicId) => AudioUtils.PlayMusicById((int)musicId);

    protected static int PlayMusicById(int cfgId) => AudioUtils.PlayMusicById(cfgId);

    protected static void StopMusic(int audioId) => HotfixApp.Instance().GetAudioManager().StopMusic(audioId);

    protected static void StopCurrentMusic() => HotfixApp.Instance().GetAudioManager().StopCurrentMusic();

    private int Keep(int handle)
    {
        _timerHandles.Add(handle);
        return handle;
    }
}
