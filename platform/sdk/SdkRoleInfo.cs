/*
 * Holds the data of one role as text, set only when the object is created, and writes it as a
 * single line of key=value pairs joined by ampersands.
 */
using System.Globalization;

namespace Tazu;

/// <summary>A player's role as the SDK knows it.</summary>
public sealed class SdkRoleInfo
{
    public string? uid { get; init; }
    public string? roleId { get; init; }
    public string? roleType { get; init; }
    public string? roleLevel { get; init; }
    public string? roleVipLevel { get; init; }
    public string? serverId { get; init; }
    public string? zoneId { get; init; }
    public string? roleName { get; init; }
    public string? serverName { get; init; }
    public string? zoneName { get; init; }
    public string? partyName { get; init; }
    public string? gender { get; init; }
    public string? balance { get; init; }
    public string? roleCreateTime { get; init; }

    /// <summary>
    /// A null property keeps its key, as in "uid=&amp;roleId=7". Values go in as they are, without
    /// URL encoding. They are all strings, so the culture does not alter them.
    /// </summary>
    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"uid={uid}&roleId={roleId}&roleType={roleType}&roleLevel={roleLevel}"
                + $"&roleVipLevel={roleVipLevel}&serverId={serverId}&zoneId={zoneId}&roleName={roleName}"
                + $"&serverName={serverName}&zoneName={zoneName}&partyName={partyName}&gender={gender}"
                + $"&balance={balance}&roleCreateTime={roleCreateTime}"
        );
}
