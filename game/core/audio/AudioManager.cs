/*
 * Routes sounds, music and voices to three AudioGroup views, which load and play the clips.
 * Activate creates the groups under one root object and must finish before anything is played;
 * Deactivate recycles them. Sounds may overlap, while for music and voice the manager remembers
 * the last id, so that a new piece replaces the old one.
 */
using GameEngine;

namespace Hotfix.Engine.Manager;

public sealed class AudioManager : ClientManager, IAudioManager
{
    private SceneObject? _audioRoot;
    private AudioGroup _musicGroup = null!;
    private AudioGroup _soundGroup = null!;
    private AudioGroup _voiceGroup = null!;
    private readonly SoundVariants _variants = new();
    private string _curMusicPath = "";
    private int _curMusicAudioId;
    /// <summary>
    /// Keeps its value after the voice has ended; stopping an id that is no longer active does
    /// nothing.
    /// </summary>
    private int _curVoiceAudioId;

    public override async Task Activate()
    {
        _audioRoot?.Destroy();
        _audioRoot = new SceneObject(AudioDef.AudioRootName) { SurvivesSceneChanges = true };
        _musicGroup = await CreateGroup(new("MusicGroup", DestroyAudioOnFinished: true));
        _soundGroup = await CreateGroup(new("SoundGroup", DestroyAudioOnFinished: false));
        _voiceGroup = await CreateGroup(new("VoiceGroup", DestroyAudioOnFinished: true));
    }

    public override Task Deactivate()
    {
        _musicGroup.Recycle();
        _soundGroup.Recycle();
        _voiceGroup.Recycle();
        _audioRoot?.Destroy();
        _audioRoot = null;
        return Task.CompletedTask;
    }

    /// <summary>
    /// The variant is chosen anew for each call, so two plays of "x.ogg" within two seconds give
    /// "x.ogg" and then "x.2.ogg" if that variant exists.
    /// </summary>
    public int PlaySound(string path, float volume, bool loop, float startTime) =>
        path.Length == 0 ? 0 : _soundGroup.Play(_variants.Choose(path), volume, loop, startTime);

    public void StopSound(int audioId) => _soundGroup.Stop(audioId);

    public void MuteSound() => _soundGroup.MuteAll();

    public void UnMuteSound() => _soundGroup.UnMuteAll();

    public bool IsSoundMuted() => _soundGroup.IsMuted();

    public int PlayMusic(string path, float volume, bool loop)
    {
        if (path.Length == 0)
            return 0;
        // Music that could not be loaded, or has ended, starts anew.
        if (path == _curMusicPath && _musicGroup.IsActive(_curMusicAudioId))
            return _curMusicAudioId;
        // Must come before the two assignments below, because it clears the path and the id.
        StopCurrentMusic();
        _curMusicPath = path;
        return _curMusicAudioId = _musicGroup.Play(path, volume, loop);
    }

    public void StopMusic(int audioId)
    {
        _musicGroup.Stop(audioId);
        // The id of music that has since been replaced must not clear the record of the current
        // music.
        if (audioId != _curMusicAudioId)
            return;
        _curMusicPath = "";
        _curMusicAudioId = 0;
    }

    public void StopCurrentMusic() => StopMusic(_curMusicAudioId);

    public void MuteMusic() => _musicGroup.MuteAll();

    public void UnMuteMusic() => _musicGroup.UnMuteAll();

    public bool IsMusicMuted() => _musicGroup.IsMuted();

    public int PlayVoice(string path, float volume, bool loop)
    {
        if (path.Length == 0)
            return 0;
        StopVoice(_curVoiceAudioId);
        return _curVoiceAudioId = _voiceGroup.Play(path, volume, loop);
    }

    public void StopVoice(int audioId) => _voiceGroup.Stop(audioId);

    private async Task<AudioGroup> CreateGroup(AudioGroupContext context)
    {
        var group = (await View.CreateTopView<AudioGroup>(_audioRoot!.DestroyToken, context))!;
        // An audio group opens without a parent, so it is attached to the root here.
        group.PlaceToParent(_audioRoot.Transform, worldPositionStays: false);
        return group;
    }
}
