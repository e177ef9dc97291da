using System.Security.Cryptography;
using System.Text;
using Clientproto;
using Google.Protobuf;

namespace LocalServer;

/// <summary>Holds the sessions and routes each command to its handler.</summary>
internal sealed class GameService(PlayerStore store, GameRules rules, TimeProvider clock, Random random)
{
    private readonly Lock _gate = new();
    private readonly Dictionary<string, Session> _sessions = [];

    private long Now => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <inheritdoc cref="GameServer.KeepIslandOf"/>
    public SaveDamage KeepIslandOf(string machineId, string deviceId)
    {
        lock (_gate)
        {
            var players = store.All().ToList();
            string account = Account("", machineId);
            var own = FindOwner(account) ?? FindOwner(Account("", deviceId));
            var island = own ?? (players is [var only] ? only : null);
            if (island != null && !island.Accounts.Contains(account))
            {
                island.Accounts.Add(account);
                store.Save(island);
            }
            // Beside the player's own island, other damaged files are no loss: somebody may have made a copy there.
            return own != null ? store.Damage.GetValueOrDefault(own.Uid) : store.Damage.Values.DefaultIfEmpty().Max();

            Player? FindOwner(string owner) => players.Find(player => player.Accounts.Contains(owner));
        }
    }

    /// <summary>Holds the lock until the reply is encoded, because the next command may change the objects in the reply.</summary>
    public ByteString Answer(ID command, PackReq request)
    {
        lock (_gate)
        {
            return (
                command switch
                {
                    ID.GuestLogin => LogIn(Account("", C2S_GuestLogin.Parser.ParseFrom(request.ReqData).MachineId)),
                    ID.Login => LogIn(C2S_Login.Parser.ParseFrom(request.ReqData)),
                    _ => Serve(command, request.ReqData, FindSession(request)),
                }
            ).ToByteString();
        }
    }

    /// <summary>
    /// Claiming a letter's gift or a code is not saved at once. The client adds the gift, and the claim is saved with the upload that holds
    /// it, so a crash in between loses nothing. See <see cref="Claims"/>.
    /// </summary>
    private IMessage Serve(ID command, ByteString data, Session session)
    {
        var player = session.Player;
        return command switch
        {
            ID.EnterScene => Progress.Enter(player, rules, Now),
            ID.GetSceneInfo => new S2C_GetSceneInfo
            {
                Scene = Islands.Visit(player, C2S_GetSceneInfo.Parser.ParseFrom(data).SceneId, rules, Now),
            },
            ID.SetData => Upload(session, C2S_SetData.Parser.ParseFrom(data).SetData),
            ID.Action => UploadActions(session, C2S_Action.Parser.ParseFrom(data)),

            ID.UserSetName => Saved(player, Profile.SetName(player, C2S_SetUserName.Parser.ParseFrom(data))),
            ID.UserSetHead => Saved(player, Profile.SetHead(player, C2S_SetUserHead.Parser.ParseFrom(data))),
            ID.BindPt => Saved(player, Bind(player, C2S_BindPT.Parser.ParseFrom(data))),
            ID.Delete => Delete(player, C2S_Delete.Parser.ParseFrom(data).Uid),

            ID.MailGetSimpleMailList => Mailbox.List(player, Now),
            ID.MailGetMailList => Mailbox.Get(player, C2S_GetMailList.Parser.ParseFrom(data)),
            ID.MailReadMail => Mailbox.Read(player, C2S_ReadMail.Parser.ParseFrom(data)),
            ID.MailRecvAllMail => Mailbox.ReceiveAll(player),
            ID.MailDelAllMail => Mailbox.DeleteAll(player),
            ID.InviteCodeUse => Profile.UseCode(player, C2S_InviteCodeUse.Parser.ParseFrom(data)),

            ID.PayCreateOrder => Saved(player, Payments.Order(player, C2S_PayBuy.Parser.ParseFrom(data), rules)),
            ID.PayPayed => Saved(player, Payments.Confirm(player, C2S_PayPayed.Parser.ParseFrom(data), rules)),

            _ => throw new RefusedException(ReturnCode.Failed),
        };
    }

    private S2C_Login LogIn(C2S_Login request) => LogIn(PlatformAccount(request.Pt, request.PtUid));

    /// <summary>Reloads the player from the file, which discards changes that no upload confirmed.</summary>
    private S2C_Login LogIn(string account)
    {
        var player = store.Find(account);
        bool isNew = player is null;
        if (player is null)
        {
            player = Starter.NewPlayer(NewUid(), account, Now);
            store.Save(player);
        }
        player.Arrival = Math.Min(player.Arrival, Now); // the clock may have been ahead at the first start
        Claims.TakeBack(player);
        var session = new Session(RandomNumberGenerator.GetHexString(32), player);
        _sessions[player.Uid] = session;
        return Progress.Login(player, session.Key, isNew, (ulong)random.NextInt64(1, long.MaxValue));
    }

    private Session FindSession(PackReq request) =>
        _sessions.TryGetValue(request.Uid, out var session) && session.Key == request.Session
            ? session
            : throw new RefusedException(ReturnCode.SessionError);

    /// <summary>The snapshot holds the outcome of the actions, so they are only acknowledged.</summary>
    private S2C_Action UploadActions(Session session, C2S_Action request)
    {
        var player = session.Player;
        player.ActionIndex = (request.ActionInfo?.ActionList ?? []).Select(action => action.ActionIndex).Append(player.ActionIndex).Max();
        return new() { SetData = Upload(session, request.SetData).SetData, ActionIndex = player.ActionIndex };
    }

    private S2C_SetData Upload(Session session, SetData? upload)
    {
        if (upload?.Scene is null)
            throw new RefusedException(ReturnCode.Failed);
        if (upload.MessageID < session.LastSnapshot)
        {
            // A newer snapshot has arrived already and includes this one.
            return new S2C_SetData();
        }
        var reply = Saved(session.Player, Progress.Store(session.Player, upload, rules, Now));
        session.LastSnapshot = upload.MessageID;
        return reply;
    }

    private S2C_BindPT Bind(Player player, C2S_BindPT request)
    {
        string account = PlatformAccount(request.Pt, request.PtUid);
        if (store.Find(account) is { } owner && owner.Uid != player.Uid)
            throw new RefusedException(ReturnCode.Failed);
        if (!player.Accounts.Contains(account))
            player.Accounts.Add(account);
        return new S2C_BindPT();
    }

    private S2C_Delete Delete(Player player, string uid)
    {
        if (uid != player.Uid)
            throw new RefusedException(ReturnCode.Failed);
        store.Delete(uid);
        _sessions.Remove(uid);
        return new S2C_Delete();
    }

    private T Saved<T>(Player player, T reply)
    {
        store.Save(player);
        return reply;
    }

    private string NewUid()
    {
        string uid;
        do
        {
            uid = RandomNumberGenerator.GetInt32(1_000_000, 10_000_000).ToString();
        } while (store.Exists(uid));
        return uid;
    }

    private static string PlatformAccount(string platform, string id) =>
        platform.Length > 0 ? Account(platform, id) : throw new RefusedException(ReturnCode.Failed);

    /// <summary>A machine id or a platform's user id is enough to sign in, so only its hash is stored.</summary>
    private static string Account(string platform, string id) =>
        id.Length > 0
            ? Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{platform}\n{id}")))
            : throw new RefusedException(ReturnCode.Failed);

    private sealed class Session(string key, Player player)
    {
        public string Key { get; } = key;
        public Player Player { get; } = player;
        public ulong LastSnapshot { get; set; }
    }
}
