namespace GameEngine;

/// <summary>Opens web links only, because the desktop would also start programs and files from other addresses.</summary>
public static class Links
{
    public static bool CanOpen(string? address) => Parse(address) != null;

    public static bool Open(string? address)
    {
        if (Parse(address) is not { } link)
        {
            EngineLog.Warning("A link that is no web address was not opened.");
            return false;
        }
        GameLoop.Current.Services.Window.OpenLink(link.AbsoluteUri);
        return true;
    }

    private static Uri? Parse(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var link) && link.Scheme is "http" or "https" ? link : null;
}
