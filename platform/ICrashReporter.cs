namespace Platform;

/// <summary>Sends faults to the maker.</summary>
public interface ICrashReporter
{
    void Start(string applicationId, bool debug);
    void SetUser(string user);
    void Report(string message);
}
