using System.Text.Encodings.Web;
using System.Text.Json;
using Game.Constant;
using GameEngine;
using Ostrel.Core.Loggers;
using Platform;

namespace Game.Core.EventLog;

/// <summary>Logs each analytics event and passes it on.</summary>
public sealed class EventLogController(IAnalytics analytics) : IEventLogController
{
    private const string DeviceIdKey = "device_id",
        Mask = "***";

    private static readonly JsonSerializerOptions _readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public void SendEvent(string eventName, IReadOnlyDictionary<string, string> eventValues)
    {
        Logger.Info(LogTagDef.Game, $"SendEventInternal - eventName: {eventName}, params: {ToMaskedJson(eventValues)}");
        analytics.Send(eventName, eventValues);
    }

    /// <summary>The device id is a guest's credential, so it is masked in every parameter.</summary>
    private static string ToMaskedJson(IReadOnlyDictionary<string, string> values) =>
        JsonSerializer
            .Serialize(values.ToDictionary(pair => pair.Key, pair => pair.Key == DeviceIdKey ? Mask : pair.Value), _readable)
            .Replace(GameLoop.Current.Device.Id, Mask);
}
