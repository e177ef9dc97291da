using XlsxConvert.Auto.CommunityConf;

namespace Hotfix.Game.Modules.Setting;

/// <summary>Holds the sound and collect switches and the language. They are stored per device, not per account, at every change.</summary>
public sealed class SettingModule : ModuleBase
{
    /// <summary>Not used for storage: the language is stored under <see cref="LanguageStrDef.PrefKeyLanguage"/>.</summary>
    public const string PrefKeyLanguage = "language";

    public const string PrefKeySound = "sound",
        PrefKeySoundEffect = "sound_effect",
        PrefKeyGoodsCollect = "goods_collect";

    /// <summary>Community links above this id are for Simplified Chinese, those below it for all other languages.</summary>
    private const int CommunityDivide = 200;

    private List<CommunityContext> _communityList = [];
    private LanguageType _curLanguage;
    private bool _soundOn = true,
        _soundEffectOn = true,
        _collectOn = true;

    private static IAudioManager Audio => HotfixApp.Instance().GetAudioManager();

    /// <summary>Whether the music is on.</summary>
    public bool IsSoundOn() => _soundOn;

    public bool IsSoundEffectOn() => _soundEffectOn;

    /// <summary>Whether the player must confirm collecting an item that could still be merged.</summary>
    public bool IsGoodsCollectOn() => _collectOn;

    public LanguageType GetCurrentLanguage() => _curLanguage;

    public int GetCommunityCount() => _communityList.Count;

    public CommunityContext GetCommunity(int index) => _communityList[index];

    public void MusicChange(bool isOn)
    {
        _soundOn = isOn;
        if (isOn)
            Audio.UnMuteMusic();
        else
            Audio.MuteMusic();
        Store(PrefKeySound, isOn ? 1 : 0);
    }

    public void SoundChange(bool isOn)
    {
        _soundEffectOn = isOn;
        if (isOn)
            Audio.UnMuteSound();
        else
            Audio.MuteSound();
        Store(PrefKeySoundEffect, isOn ? 1 : 0);
    }

    public void GoodsCollectChange(bool isOn)
    {
        _collectOn = isOn;
        Store(PrefKeyGoodsCollect, isOn ? 1 : 0);
    }

    public void ChangeLanguage(LanguageType language)
    {
        _curLanguage = language;
        Store(LanguageStrDef.PrefKeyLanguage, (int)language);
        GameApp.Instance().ChangeLanguage(language);
        ReadCommunityList();
        GameEvents.Dispatch(EventIdDef.GameLanguageChange);
    }

    protected override void OnActivate()
    {
        _curLanguage = LanguageDef.GetLanguage();
        MusicChange(IsStoredOn(PrefKeySound));
        SoundChange(IsStoredOn(PrefKeySoundEffect));
        GoodsCollectChange(IsStoredOn(PrefKeyGoodsCollect));
        ReadCommunityList();
    }

    private void ReadCommunityList() =>
        _communityList = [
            .. GameTables
                .All<CommunityConf_Community_Record>()
                .Where(row => _curLanguage == LanguageType.SimplifiedChinese ? row.Id > CommunityDivide : row.Id < CommunityDivide)
                .Select(row => new CommunityContext(row.Icon, row.Comment, row.Link)),
        ];

    private static bool IsStoredOn(string key) => PlayerPrefsUtils.GetInt(key, 1) == 1;

    private static void Store(string key, int value)
    {
        PlayerPrefsUtils.SetInt(key, value);
        PlayerPrefsUtils.Save();
    }
}
