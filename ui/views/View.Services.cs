/*
 * Gives views short access to sounds, music, modules and assets, and warms the attribute lookups
 * that views rely on. The sound, music and module methods pass straight to the application's
 * managers and keep nothing in the view. The asset methods go to the pool that the view shares
 * with its top view, so they work only between the view's creation and its destruction.
 */
using System.Reflection;
using Hotfix.Engine.Base.Extensions;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

public abstract partial class View
{
    /// <summary>Fills the reflection caches of all view classes, so that a view's first opening is not slower than later ones.</summary>
    public static void WarmUp()
    {
        // IsAssignableTo is also true for View itself and for abstract classes, so their
        // attributes are read as well.
        foreach (var type in typeof(View).Assembly.GetTypes().Where(static type => type.IsAssignableTo(typeof(View))))
        {
            // The results are dropped because only the lookup counts. IsTopView later asks with
            // the same inherit value.
            type.GetCustomAttributeEx<ViewLevelAttribute>(inherit: true);
            type.GetCustomAttributeEx<AssetAttribute>(inherit: true);
            type.GetCustomAttributeEx<SoundAttribute>(inherit: false);
            type.GetCustomAttributeEx<UIViewAttribute>(inherit: false);
            // BindingAttribute is the base of ComponentAttribute and SubViewAttribute, so one
            // query serves both kinds of field.
            foreach (var field in type.GetFieldsEx(1))
                type.GetCustomAttributeEx<BindingAttribute>(field, inherit: false);
            foreach (var method in type.GetMethodsEx(1))
                WarmUp(type, method);
        }
    }

    public int PlaySoundById(SoundIdDef soundId, bool loop = false) => AudioUtils.PlaySoundById((int)soundId, loop);

    public int PlaySoundById(int cfgId, bool loop = false) => AudioUtils.PlaySoundById(cfgId, loop);

    /// <summary>
    /// Takes an audioId, not the cfgId with which a sound is started.
    /// </summary>
    public void StopSound(int audioId) => HotfixApp.Instance().GetAudioManager().StopSound(audioId);

    public int PlayMusicById(MusicIdDef musicId) => AudioUtils.PlayMusicById((int)musicId);

    public int PlayMusicById(int cfgId) => AudioUtils.PlayMusicById(cfgId);

    public void StopMusic(int audioId) => HotfixApp.Instance().GetAudioManager().StopMusic(audioId);

    public void StopCurrentMusic() => HotfixApp.Instance().GetAudioManager().StopCurrentMusic();

    protected static T GetModule<T>()
        where T : ModuleBase => HotfixApp.GetModule<T>();

    protected static ModuleBase? GetModule(Type type) => HotfixApp.Instance().GetModuleManager().GetModule(type);

    /// <summary>Loads an asset synchronously. It is released when the owning top view is recycled.</summary>
    protected T? LoadAsset<T>(string path)
        where T : class => AssetsPool!.LoadAsset<T>(path);

    /// <summary>
    /// The token is cancelled when this view's content is destroyed, which ends the wait even if
    /// the top view and its pool live on.
    /// </summary>
    protected Task<T?> LoadAssetAsync<T>(string path)
        where T : class => AssetsPool!.LoadAssetAsync<T>(path, GetDestroyCancellationToken());

    private static void WarmUp(Type type, MethodInfo method)
    {
        // Asks for a list, because one method may carry several ComponentEventAttributes, such as
        // one for each of two buttons.
        type.GetCustomAttributesEx<ComponentEventAttribute>(method, inherit: false);
        type.GetCustomAttributesEx<EventAttribute>(method, inherit: false);
        type.GetCustomAttributesEx<VoteAttribute>(method, inherit: false);
    }
}
