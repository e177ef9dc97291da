namespace GameEngine;

/// <summary>Links lead into the browser and nowhere else: the desktop would also start programs and files.</summary>
public static class Links
{
    public static bool Open(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https"))
        {
            EngineLog.Warning("A link that is no web address was not opened.");
            return false;
        }
        GameLoop.Current.Services.Window.OpenLink(link.AbsoluteUri);
        return true;
    }
}
