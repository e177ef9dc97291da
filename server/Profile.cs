using Clientproto;

namespace LocalServer;

internal static class Profile
{
    private const int LongestName = 12;

    public static S2C_SetUserName SetName(Player player, C2S_SetUserName request)
    {
        if (string.IsNullOrWhiteSpace(request.Name) || request.Name.Length > LongestName)
            throw new RefusedException(ReturnCode.NameRefused);
        player.Name = request.Name;
        return new S2C_SetUserName();
    }

    public static S2C_SetUserHead SetHead(Player player, C2S_SetUserHead request)
    {
        player.Head = request.Id;
        return new S2C_SetUserHead();
    }

    public static S2C_InviteCodeUse UseCode(Player player, C2S_InviteCodeUse request)
    {
        string code = request.InviteCode.Trim().ToUpperInvariant();
        if (player.UsedCodes.Contains(code) || Starter.FindCode(code) is not { } drop)
            throw new RefusedException(ReturnCode.CodeRefused);
        player.UsedCodes.Add(code);
        player.ClaimedCodes.Add(code);
        return new S2C_InviteCodeUse { Drop = drop };
    }
}
