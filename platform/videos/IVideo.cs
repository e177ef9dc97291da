namespace Platform;

/// <summary>A video that is loaded and can be shown once.</summary>
public interface IVideo
{
    void Show(IVideoListener listener);
}
