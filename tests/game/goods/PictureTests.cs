using Hotfix.Common.Constant;
using Hotfix.Game.Objects.Goods;

namespace Tests.Game.Goods;

public sealed class PictureTests
{
    [Fact]
    public void Look()
    {
        using var board = new TestBoard(draws: true);
        int[] ids = [1101001, 1101002, 1163001, 1171003];
        for (int i = 0; i < ids.Length; i++)
        {
            board.Show(ids[i], new(i - 2, 0));
            board.Show(ids[i], new(i - 2, 2), GoodsState.Locked);
            board.Show(ids[i], new(i - 2, 4), GoodsState.Unactivated);
        }
        board.LookAt(new(0, 2));
        board.Loop.Seconds(1);
        board.Save("/tmp/pp/look.png");
    }

    [Fact]
    public void Life()
    {
        using var board = new TestBoard(draws: true);
        board.LookAt(new(0, 0), 2.5f);
        var item = TestBoard.NewItem(1101002, new(0, 0));
        var view = board.Show(item, GoodsViewState.Appear);
        Film(board, "appear", 9, 3);
        board.Loop.Seconds(1);
        view.Click();
        Film(board, "click", 9, 3);
        board.Loop.Seconds(1);
        view.MovingBegin();
        view.Moving(new(1, 1));
        Film(board, "drag", 3, 10);
        view.MovingEnd();
        Film(board, "dragend", 3, 10);
        view.StartMergePreview(new(1, 0));
        Film(board, "preview", 9, 4);
        view.StopMergePreview(false);
        Film(board, "previewend", 6, 4);
        view.PlayRemoveAnim(default);
        Film(board, "remove", 12, 3);
    }

    private static void Film(TestBoard board, string name, int pictures, int frames)
    {
        for (int i = 0; i < pictures; i++)
        {
            board.Loop.Step(frames);
            board.Save($"/tmp/pp/film-{name}-{i:00}.png");
        }
    }
}
