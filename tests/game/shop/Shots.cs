namespace Tests.Game.Shop;

public static class Shots
{
    public static void Shot(this WholeGame game, string name, double wait = .7)
    {
        game.Seconds(wait);
        game.SavePicture("shop/" + name);
    }
}
