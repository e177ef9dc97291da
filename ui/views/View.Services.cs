using System.Reflection;
using Hotfix.Engine.Base.Extensions;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

public abstract partial class View
{
    /// <summary>Reads the attributes of all views, so that the first time one opens is no slower than the second.</summary>
    public static void WarmUp()
    {
        foreach (var type in typeof(View).Assembly.GetTypes().Where(static type => type.IsAssignableTo(typeof(View))))
        {
            type.GetCustomAttributeEx<ViewLevelAttribute>(inherit: true);
            type.GetCustomAttributeEx<AssetAttribute>(inherit: true);
            type.GetCustomAttributeEx<SoundAttribute>(inherit: false);
            type.GetCustomAttributeEx<UIViewAttribute>(inherit: false);
            foreach (var field in type.GetFieldsEx(1))
                type.GetCustomAttributeEx<BindingAttribute>(field, inherit: false);
            foreach (var method in type.GetMethodsEx(1))
                WarmUp(type, method);
        }
    }

    public int PlaySoundById(SoundIdDef soundId, bool loop = false) => AudioUtils.PlaySoundById((int)soundId, loop);

    public int PlaySoundById(int cfgId, bool loop = false) => AudioUtils.PlaySoundById(cfgId, loop);

    public void StopSound(int audioId) => HotfixApp.Instance().GetAudioManager().StopSound(audioId);

    public int PlayMusicById(MusicIdDef musicId) => AudioUtils.PlayMusicById((int)musicId);

    public int PlayMusicById(int cfgId) => AudioUtils.PlayMusicById(cfgId);

    public void StopMusic(int audioId) => HotfixApp.Instance().GetAudioManager().StopMusic(audioId);

    public void StopCurrentMusic() => HotfixApp.Instance().GetAudioManager().StopCurrentMusic();

    protected static T GetModule<T>()
        where T : ModuleBase => HotfixApp.GetModule<T>();

    /// <summary>At once. It is released with the top view that this one belongs to.</summary>
    protected T? LoadAsset<T>(string path)
        where T : class => AssetsPool!.LoadAsset<T>(path);

    protected Task<T?> LoadAssetAsync<T>(string path)
        where T : class => AssetsPool!.LoadAssetAsync<T>(path, GetDestroyCancellationToken());

    private static void WarmUp(Type type, MethodInfo method)
    {
        type.GetCustomAttributesEx<ComponentEventAttribute>(method, inherit: false);
        type.GetCustomAttributesEx<EventAttribute>(method, inherit: false);
        type.GetCustomAttributesEx<VoteAttribute>(method, inherit: false);
    }
}
