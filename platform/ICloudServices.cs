namespace Platform;

public interface ICloudServices
{
    /// <param name="environment">"production" or "development".</param>
    Task Start(string environment);
}
