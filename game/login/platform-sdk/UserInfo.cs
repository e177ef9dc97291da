using System.Text.Json;

namespace Tazu;

/// <summary>An account of the platform. Whoever has the token is its owner, so this is no record: those show all they hold.</summary>
public sealed class UserInfo
{
    public string? UserId { get; init; }
    public string? UserName { get; init; }
    public string? Token { get; init; }

    /// <exception cref="JsonException">The text is no account.</exception>
    public static UserInfo Read(string? json) =>
        JsonSerializer.Deserialize<UserInfo>(json ?? "", JsonSerializerOptions.Web) ?? throw new JsonException("There is no account.");

    public string ToJson() => JsonSerializer.Serialize(this, JsonSerializerOptions.Web);
}
