using System.Text.Json;

namespace Tazu;

/// <summary>A platform account. It is not a record, because a record's ToString would print the token.</summary>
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
