using vantrel.navigation;
using vantrel.social;
using vantrel.social.friends;
using vrk.core.account;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.testing.curious;

/// <summary>
/// Wanders through the whole game and presses whatever can be pressed, rather what it has seldom pressed before. What it does follows from
/// its seed alone, and each step can be done again by itself.
/// </summary>
internal sealed class CuriousPlayer : IDisposable
{
    private const int stepsBetweenHomes = 40;
    private const int stepsBetweenEvents = 30;
    private const int stepsBetweenMeetings = 10;

    /// <summary>What those press who use neither mouse nor finger, by the kind of step.</summary>
    private static readonly Dictionary<string, string[]> keys = new()
    {
        ["pad"] = ["Up", "Down", "Left", "Right", "South", "South", "East"],
        ["key"] = ["UpArrow", "DownArrow", "LeftArrow", "RightArrow", "Return", "Return", "Tab"],
    };

    private static readonly string[] typed = ["a", "fire", "-1", "100", " ", "%d{0}<b>", "Zoë"];

    private static readonly string[] events = [.. Deeds.All.Where(static one => one.Value.ComesByItself).Select(static one => one.Key)];

    /// <summary>How well the player knows a control: much by pressing it, a little by seeing it.</summary>
    private readonly Dictionary<string, double> familiar = [];
    private readonly Eyes eyes;
    private readonly Random random;
    private readonly bool isSecond;
    private readonly Company company;

    /// <summary>Whether they go to all that they want by keys.</summary>
    private readonly bool usesKeys;

    private CuriousStep? next;
    private VtrScenes screen;

    public CuriousPlayer(SignedInGame game, int seed, bool isSecond, Company company, Action<string, string> tell)
    {
        random = new Random(isSecond ? ~seed : seed);
        usesKeys = random.Next(4) == 0;
        (this.isSecond, this.company) = (isSecond, company);
        Username = game.Server.SessionOf((Guid)SessionProvider.Find().SessionID!)!.Username!;
        eyes = new Eyes(game, Username, company, tell);
        Hands = new Hands(game, Username, eyes);
        Home = new WayHome(Hands, eyes);
        Comeback = new Comeback(Hands, eyes, Home, Username);
    }

    /// <summary>How often it has pressed something.</summary>
    public int Presses => eyes.Presses;

    /// <inheritdoc cref="Eyes.Checks"/>
    public IEnumerable<(string Promise, int Times)> Checks => eyes.Checks;

    /// <summary>Somebody else like this one, on another thread; null if the player is alone.</summary>
    public CuriousPlayer? Friend { get; set; }

    public string Username { get; }

    public AccountID Account { get; } = AccountProvider.Find().Account.AccountID;

    public Hands Hands { get; }

    public WayHome Home { get; }

    public Comeback Comeback { get; }

    public SignedInGame Game => Hands.Game;

    public void Dispose() => Game.Dispose();

    /// <summary>Does whatever comes to mind.</summary>
    public void Step()
    {
        if (choose() is { } step)
        {
            Do(step);
        }
    }

    public void Do(CuriousStep step)
    {
        step = step with { IsFriends = isSecond };
        company.Steps.Add(step);
        eyes.Before(step);
        var (deed, wasCutOff) = (Deeds.All[step.What], Hands.IsCutOff);

        if (!deed.IsPress)
        {
            Hands.FindLine();
        }

        deed.Do(this, step);
        Hands.Clocks.PassTime();
        Game.RunFrames(deed.ComesByItself ? 10 : 0);
        Hands.WaitForBoard();

        if (wasCutOff)
        {
            Hands.PassUnheard();
        }

        eyes.After();
    }

    /// <summary>Once both have asked each other, they are friends.</summary>
    public void AskFriend() => Finder.FindOrThrow<IVantrelSocialProvider>().SendOutgoingFriendInvite(Friend!.Account);

    public void WaitForFriend() => Game.WaitForThreads(() => FindFriend() is not null);

    /// <summary>As the game knows them; null if they are no friends any more.</summary>
    public Friend? FindFriend() => Finder.FindOrThrow<IVantrelSocialProvider>().GetFriendByAccountID(Friend?.Account);

    public void Press(CuriousStep step, bool byFinger = false)
    {
        if (Hands.Reach(step.Target, byFinger, step.Number).Exists())
        {
            next = press(step.Number);
        }
    }

    /// <summary>Nobody goes on like that for ever.</summary>
    public void PressAgain(int wait) => next = press(wait) is var more && (more is not { What: Deeds.Again } || random.Next(2) == 0) ? more : null;

    /// <summary>Players who have left something by a key often go on pressing where the pointer still is.</summary>
    public void PressEscape()
    {
        Game.Input.Press(Key.Escape);
        next = random.Next(2) == 0 ? again() : null;
    }

    /// <param name="step">Names the key.</param>
    /// <param name="press">Presses it.</param>
    public void PressKey(CuriousStep step, Action press)
    {
        Hands.Arrive();
        var (control, presses) = (Selectable.All.FirstOrDefault(static one => one.IsSelected), step.Target is "South" or "Return");

        if (presses && control.Exists() && Hands.IsForbidden(control))
        {
            return;
        }

        eyes.Press(control, byKey: presses);
        press();
        next = random.Next(4) switch { 0 => null, 1 => useKeys(step.What), _ => step };
    }

    /// <summary>While they look away, whatever waits for them goes on.</summary>
    public void Rest(int times)
    {
        Hands.Clocks.Rest();
        next = times > 1 ? new CuriousStep("pause", times - 1) : null;
    }

    /// <summary>To press Enter there.</summary>
    public void GoTo(string path) => next = Hands.GoTo(path) ? new CuriousStep("key", 0, "Return") : null;

    private CuriousStep? choose()
    {
        if (next is { } planned)
        {
            next = null;
            return planned;
        }

        if (Hands.Screen == VtrScenes.MatchQueue && Friend is not null)
        {
            // It may be the friend who has to do something.
            return new CuriousStep(random.Next(10) switch { 0 => "givesUp", 1 => "escape", _ => "wait" });
        }

        if (Friend is not null && Hands.Screen == VtrScenes.GameDeckSelect && random.Next(4) == 0)
        {
            // Otherwise they would seldom ask anybody for a match, but look through their decks.
            return new CuriousStep("key", 0, "Return");
        }

        if (Friend is not null && random.Next(stepsBetweenMeetings) == 0)
        {
            return new CuriousStep(random.Next(2) == 0 ? "talk" : "rival");
        }

        if (company.Steps.Count % stepsBetweenHomes == stepsBetweenHomes - 1)
        {
            return new CuriousStep(random.Next(2) == 0 ? "home" : "back");
        }

        if (company.Steps.Count % stepsBetweenHomes == 0 && Home.IsAt(Hands.FindControls()))
        {
            return new CuriousStep("visit", random.Next(100));
        }

        if (random.Next(stepsBetweenEvents) == 0)
        {
            return new CuriousStep(random.GetItems(events, 1)[0], random.Next(1, 20));
        }

        if (Hands.Screen == VtrScenes.Playmat && random.Next(10) > 0)
        {
            return new CuriousStep("answer", random.Next(1000));
        }

        // Whoever has seen where something leads wants to know what else there was.
        if (Hands.Screen != screen && (screen = Hands.Screen) != VtrScenes.Landing && random.Next(3) == 0)
        {
            return new CuriousStep("escape");
        }

        if (random.Next(20) == 0)
        {
            return random.Next(3) switch { 0 => new CuriousStep("escape"), 1 => useKeys("pad"), _ => useKeys("key") };
        }

        var controls = Hands.FindControls();

        if (controls.Count == 0)
        {
            return null;
        }

        // So they get deep: what is seldom to be had is tried before what is always there. What is dear counts more.
        var path = controls.MaxBy(one => random.NextDouble() * Eyes.DearnessOf(one.Control) / (1 + familiar.GetValueOrDefault(kindOf(one.Path)))).Path;

        foreach (var kind in controls.Select(static one => kindOf(one.Path)).Distinct())
        {
            familiar[kind] = familiar.GetValueOrDefault(kind) + (kind == kindOf(path) ? 1 : 0.1);
        }

        return usesKeys ? new CuriousStep("go", 0, path) : random.Next(20) switch
        {
            0 => new CuriousStep("turn", random.Next(-5, 6), path),
            1 or 2 => new CuriousStep("drag", random.Next(100), path),
            3 or 4 => new CuriousStep("touch", random.Next(10, 30), path),
            _ => new CuriousStep("press", random.Next(10, 30), path),
        };
    }

    /// <returns>What the player means to do then, if anything has come of it.</returns>
    private CuriousStep? press(int wait)
    {
        var control = Hands.Press(wait);
        return control is InputField && control.IsSelected ? new CuriousStep("type", 0, random.GetItems(typed, 1)[0])
            : Hands.IsGone(control) ? again()
            : null;
    }

    /// <summary>Sooner than they could read a price. A key that has led them there takes some frames, too.</summary>
    private CuriousStep again() => new(Deeds.Again, random.Next(9, 25));

    private CuriousStep useKeys(string kind) => new(kind, 0, random.GetItems(keys[kind], 1)[0]);

    /// <summary>Whoever knows one thing in a list knows what the others do.</summary>
    private static string kindOf(string path) => path.Split('#')[0];
}
