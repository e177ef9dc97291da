/*
 * Ties what a feature starts to its life cycle, which ModuleManager drives. Creation binds the
 * event handlers, Activate makes a new token source, Deactivate removes the timers and cancels the
 * token, and destruction unbinds the handlers. A module can be activated again after a
 * deactivation, so per-session work belongs in OnActivate and OnDeactivate. Requests and dialogs
 * share the token of the current activation.
 */
using Google.Protobuf;
using ID = Clientproto.ID;

namespace Hotfix.Engine.Module;

/// <summary>
/// The base of a game feature. Its event handlers are bound from creation to destruction. Its timers, requests and dialogs are cancelled at
/// deactivation.
/// </summary>
public abstract partial class ModuleBase : BaseObject
{
    private readonly EventListener<ModuleBase> _eventListener;
    /// <summary>
    /// Holds the handles from LoopCall and DelayCall; the handle of a delay that has already fired
    /// stays here until it is removed explicitly or with all the others.
    /// </summary>
    private readonly HashSet<int> _timerHandles = [];
    /// <summary>
    /// Null before the first Activate and after OnDestroy, when GetDestroyToken must not be called;
    /// between Deactivate and the next Activate it is still set, but cancelled.
    /// </summary>
    private CancellationTokenSource? _cts;

    protected ModuleBase() => _eventListener = new(this);

    public void Activate()
    {
        // A cancelled source cannot be used again, so each activation gets its own, and it must
        // exist before OnActivate, which may send requests or open dialogs.
        _cts?.Dispose();
        _cts = new();
        OnActivate();
    }

    public void Deactivate()
    {
        // Timers stop before the module's own cleanup, while the token is cancelled after it, so
        // OnDeactivate still sees a live token.
        RemoveAllTimers();
        OnDeactivate();
        _cts?.Cancel();
    }

    /// <summary>Cancelled when the module is deactivated.</summary>
    public CancellationToken GetDestroyToken() => _cts!.Token;

    /// <summary>Binds the event handlers, so overrides must call it.</summary>
    protected override void OnCreate() => _eventListener.RegisterEvents(AppDef.DefaultBindingDepth);

    protected override void OnDestroy()
    {
        _eventListener.UnregisterEvents();
        _cts?.Dispose();
        _cts = null;
    }

    protected virtual void OnActivate() { }

    protected virtual void OnDeactivate() { }

    protected static ModuleBase? GetModule(Type type) => HotfixApp.Instance().GetModuleManager().GetModule(type);

    protected static T GetModule<T>()
        where T : ModuleBase => HotfixApp.GetModule<T>();

    /// <summary>Repeats the action at an interval in seconds of game time. With immediately it also runs once at once.</summary>
    protected int LoopCall(float interval, Action action, bool immediately = false) =>
        TrackTimer(TimerUtils.LoopCall(interval, action, immediately));

    protected int DelayCall(float duration, Action action) => TrackTimer(TimerUtils.DelayCall(duration, action));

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

    /// <summary>
    /// Passes the destroy token along, so it can be called only once the module has been activated.
    /// </summary>
    protected Task<Response> SendHttpRequest<TRequest, TResponse>(ID cmd, TRequest request, NetworkOptions? options = null)
        where TRequest : IMessage<TRequest>
        where TResponse : class, IMessage<TResponse>, new() =>
        HotfixApp.Instance().GetNetworkManager().SendHttpRequest<TRequest, TResponse>(cmd, request, GetDestroyToken(), options);

    /// <summary>
    /// The enum value is itself the configuration id, so this overload and the next reach the same
    /// lookup.
    /// </summary>
    protected static int PlaySoundById(SoundIdDef soundId, bool loop = false) => AudioUtils.PlaySoundById((int)soundId, loop);

    protected static int PlaySoundById(int cfgId, bool loop = false) => AudioUtils.PlaySoundById(cfgId, loop);

    protected static void StopSound(int audioId) => HotfixApp.Instance().GetAudioManager().StopSound(audioId);

    protected static int PlayMusicById(MusicIdDef musicId) => AudioUtils.PlayMusicById((int)musicId);

    protected static int PlayMusicById(int cfgId) => AudioUtils.PlayMusicById(cfgId);

    protected static void StopMusic(int audioId) => HotfixApp.Instance().GetAudioManager().StopMusic(audioId);

    protected static void StopCurrentMusic() => HotfixApp.Instance().GetAudioManager().StopCurrentMusic();

    /// <summary>
    /// Timers must pass through here to be stopped at deactivation; one started directly with
    /// TimerUtils would not be.
    /// </summary>
    private int TrackTimer(int handle)
    {
        _timerHandles.Add(handle);
        return handle;
    }
}
