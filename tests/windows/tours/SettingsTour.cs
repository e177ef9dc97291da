/*
 * Goes through the settings window and its dialogs, then the mail, and last the privacy text, the
 * rating question and the quitting message. Options replaces table rows, the channel and the
 * links, so that these windows have something to show. The dialogs opened from settings are closed
 * by their own buttons, which leaves the settings window open for the next tap.
 */
using Hotfix.Common.Utils;
using Hotfix.Game.UI.Common.Dialogs;
using Hotfix.Game.UI.Rating;
using Hotfix.Game.UI.Setting;
using Tests.Game.Tasks;
using XlsxConvert.Auto.CommentConf;

namespace Tests.Windows.Tours;

public sealed class SettingsTour : Tour
{
    /// <summary>
    /// The first comment row is tied to the brick stack, which lets the single merge near the end
    /// of Walk bring the rating dialog.
    /// </summary>
    protected override GameOptions Options =>
        new GameOptions { Level = 9, Saved = Given.TasksDone }
            .WithRows<CommentConf_Comment_Record>(row => row.Id == 1, row => (row.Type, row.Condition) = (1, GoodsIds.BrickStack))
            .WithRows<CommentConf_Address_Record>(_ => true, row => row.Address = "https://example.org/")
            .WithConfig(new { channel = "AppStoreCN" })
            .WithJson(
                "Game/sdk_config.json",
                new { privacy = new { privacyUrl = "https://example.org/privacy", serviceUrl = "https://example.org/terms" } }
            );

    protected override void Walk()
    {
        Open("ButtonSetting", "window");
        Open("ToggleCollect", "collect");
        Game.Tap("GoodsCollectPopup/ButtonRed");
        Open("ButtonHeadBG", "faces");
        Game.Tap("SettingIconDialog/ButtonClose");
        Open("ButtonLanguage", "languages");
        Game.Tap("SettingLanguageDialog/ButtonClose");
        Open("ButtonInviteCode", "word");
        Game.Tap("InviteCodeDialog/ButtonClose");
        Open("ButtonDeleteAccount", "delete");
        CloseAll();

        Open("ButtonMail", "mail");
        for (int i = 0; i < 12; i++)
        {
            // The letter is searched for again as the list scrolls, since a later one may not be
            // there to find at first.
            Game.Tap(Game.ScrollTo("ScrollMail", () => Game.Find($"MailPanel/Item_{i}/Normal")));
            // Looks at letters 0 and 5 only, but checks all twelve.
            if (i is 0 or 5)
                Look($"mail-letter-{i}");
            Wait(.4);
            Check($"mail-letter-{i}");
        }
        // Taking comes before deleting, which leaves the list empty.
        Open("ButtonReceive", "mail-taken");
        Open("ButtonDelete", "mail-empty");
        CloseAll();

        var settings = Given.View<SettingPanel>();
        // The privacy dialog is made as a child of the settings panel, and Await holds the tour
        // until it has been created.
        Game.Await(
            settings.CreateSubView<PrivacyDialog>(
                settings.Transform,
                new DialogContext(Text("ID_SET_PRIVACY"), Text("ID_LETTER_LAMP_TEXT"))
            )
        );
        Look("privacy");
        CloseAll();
        Game.Merge();
        WaitFor<PraiseDialog>();
        Look("rating");
        CloseAll();
        QuitDialog.Show("ID_ERROR_CANNOT_GO_ON");
        Look("last-words");
    }
}
