namespace Ostrel.Core.Patch;

/// <summary>The small file that announces the newest versions.</summary>
public class VersionManifest : Manifest
{
    /// <summary>Overrides the patcher's own address.</summary>
    public string cdnUrl = "";

    /// <summary>The download address of a new build of the program.</summary>
    public string downloadUrl = "";

    protected override void OnLoadJson(ManifestJson json) => (cdnUrl, downloadUrl) = (json.cdnUrl ?? "", json.downloadUrl ?? "");
}
