namespace Platform;

/// <summary>Phones ask their owner before a program may follow him across other programs.</summary>
public interface ITrackingPermission
{
    Task<bool> Ask();
}
