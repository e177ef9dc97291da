namespace Platform;

public interface IAnalytics
{
    void Send(string name, IReadOnlyDictionary<string, string> values);
}
