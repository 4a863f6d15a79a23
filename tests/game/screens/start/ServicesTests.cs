/*
 * Checks services that work behind the screens, in a game that is signed in and stands in the
 * collection: error reports, quitting, settings, the log, commands, card families, features and
 * cloud storage. The tests act through commands, key presses or the host and then run frames until
 * the effect shows in the client or on the local server. Guard is a component that a test adds to
 * take part in the decision to quit and to count how often it is called.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.login;
using vantrel.preferences;
using vantrel.util;
using vrk.core.account;
using vrk.core.application;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.endorsement;
using vrk.core.switchboard;
using vrk.engine.drawing;

namespace vantrel.tests.start;

/// <summary>What the services of the game do for a player who has started it and signed in.</summary>
public sealed class ServicesTests : IDisposable
{
    private readonly SignedInGame game = new(scene: "Collection");

    public void Dispose() => game.Dispose();

    [Fact]
    public void ErrorInTheGame_IsReadByWhoeverRunsTheServer()
    {
        game.ExpectsErrors = true;
        CommandUtil.Execute(new AtomicAction(static () => throw new InvalidOperationException("The ink is dry.")));
        game.WaitForThreads(() => game.Server.Faults().Count > 0);
        // Exactly one report may arrive for one error, and it has to name the scene in which it
        // happened.
        Assert.Contains("The ink is dry.", Assert.Single(game.Server.Faults()));
        Assert.Contains("Active Scene: Collection", game.Server.Faults()[0]);
    }

    [Fact]
    public void ClosingTheWindow_AsksFirst_AndTellsAllWhoHaveToKnow()
    {
        var guard = game.AddService<Guard>();
        game.Host.RequestQuit();
        game.RunFrames(5);
        // The guard has been asked once and has denied, so nobody is told and the game stays open.
        // After the second request the counts are 2 and 1, as only an agreed quit is passed on.
        Assert.Equal((1, 0, false), (guard.Asked, guard.Told, game.Engine.Quit.IsAgreed));

        guard.Denies = false;
        game.Host.RequestQuit();
        game.RunUntil(() => game.Engine.Quit.IsAgreed);
        Assert.Equal((2, 1), (guard.Asked, guard.Told));
    }

    [Fact]
    public void ServerSetting_IsThereAtTheNextSignIn()
    {
        var setting = Prefs.Instance.ShouldTargetingArrowSnap;

        // Both values are worked out before the loop starts. From true the choices are false, then
        // true, so each round really changes the setting and the last one restores it.
        foreach (var choice in (bool[])[!setting.Get(), setting.Get()])
        {
            var save = Prefs.Instance.ShouldTargetingArrowSnap.Set(choice);
            game.WaitForThreads(() => save.Completed);
            Assert.True(save.Success);
            // With the password kept, the login scene signs the player in by itself. That is why
            // the test only waits for Login and then Landing.
            CommandUtil.Execute(new Logout(savePassword: true));
            game.WaitForThreads(() => game.Engine.Scenes.Current.Name == "Login");
            game.WaitForThreads(() => game.Engine.Scenes.Current.Name == "Landing");
            Assert.Equal(choice, Prefs.Instance.ShouldTargetingArrowSnap.Get());
        }
    }

    [Fact]
    public void Tester_OpensAndClosesTheLog()
    {
        var log = game.Find<Transform>("Diagnostics").FindOrThrow("log");
        Log.Info("Somebody knocks.");
        game.Input.Press(Key.LeftAlt, Key.M);
        game.RunFrames(15);
        // The log is judged by its opacity, which must have reached its full value after the 15
        // frames and be back at 0 after the second press.
        Assert.Equal(1, log.GetComponent<Group>()!.Opacity);
        Assert.Contains(game.Texts("Diagnostics"), static text => text.StartsWith("Info: Somebody knocks.", StringComparison.Ordinal));

        game.Input.Press(Key.LeftAlt, Key.M);
        game.RunFrames(15);
        Assert.Equal(0, log.GetComponent<Group>()!.Opacity);
    }

    [Fact]
    public void Commands_KeepOutOfEachOthersWay()
    {
        var (queued, guarded) = (new List<string>(), new List<string>());
        CommandUtil.Enqueue(run("first", queued));
        CommandUtil.Enqueue(run("second", queued));
        // This list shows the mutex at work: the second command finds "door" taken and is dropped,
        // not put off, so none of its steps appear. The queued commands both run, one after the
        // other.
        CommandUtil.Execute(new WithBlockingInputContext(run("first", guarded).WithBehaviorMutex("door")));
        CommandUtil.Execute(run("second", guarded).WithBehaviorMutex("door"));
        game.RunFrames(5);
        Assert.Equal(["first begins", "first ends", "second begins", "second ends"], queued);
        Assert.Equal(["first begins", "first ends"], guarded);

        static IEnumerator run(string name, List<string> steps)
        {
            steps.Add($"{name} begins");
            // The pause of a frame gives another command the chance to cut in. Without a queue,
            // "second begins" could come before "first ends".
            yield return null;
            steps.Add($"{name} ends");
        }
    }

    [Fact]
    public void BothPrintingsOfACard_AreOneFamily()
    {
        var archetypes = Archetypes.Find();
        var card = archetypes.All.Values.First(static card => card.GetAttribute(VantrelAttributes.IsPremium).Value == true);
        var families = Finder.FindOrThrow<ArchetypeFamilyUtil>();
        // Seen from the premium card, the other printing is also the base of the family, so both
        // lookups must give the same ID, and the family has two members.
        Assert.Equal(families.GetBaseArchetypeID(card), families.GetDoppelgangerID(card));
        Assert.Equal(2, families.GetArchetypeFamilySet(card.ArchetypeID).Count);
    }

    [Fact]
    public void Features_AreThoseOfTheServer()
    {
        var features = Finder.FindOrThrow<FeatureSwitchboard>();
        game.Server.SwitchFeature("leagues", open: true);
        // The switch is thrown on the server, so the client has to hear of it before its own
        // status changes.
        game.WaitForThreads(() => features.GetStatus("leagues"));
        Assert.True(Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_52"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatThePlayerHasSeen_IsWithTheServerBeforeTheyLeave(bool endsTheGame)
    {
        // The account is held here because it is read again after the session has ended.
        var account = AccountProvider.Find().Account;
        // An account without a version counts as 0. The final check wants exactly one more, so a
        // missing write fails it and so does a second one.
        var before = account.GetAttribute(CoreAttributes.ClientStorageVersion).Value ?? 0;
        Finder.FindOrThrow<VtrCloudPrefsProvider>().SeenMOTDTiles.Add(7);

        if (endsTheGame)
        {
            game.Host.RequestQuit();
            game.WaitForThreads(() => game.Engine.Quit.IsAgreed);
        }
        else
        {
            CommandUtil.Execute(new Logout());
            game.WaitForThreads(static () => !SessionProvider.Find().Initialized);
        }

        Assert.Equal(before + 1, account.GetAttribute(CoreAttributes.ClientStorageVersion).Value);
    }

    /// <summary>
    /// Denies quitting until Denies is set to false. Asked counts the requests and Told the final
    /// notices, which shows whether the game asks before it tells.
    /// </summary>
    private sealed class Guard : Component, IEndorser<ExitApplicationRequest>, IApplicationQuitHandler
    {
        public bool Denies { get; set; } = true;

        public int Asked { get; private set; }

        public int Told { get; private set; }

        public StepTask Endorse(ExitApplicationRequest request)
        {
            Asked++;

            if (Denies)
            {
                request.Deny();
            }

            // The answer lies in the request, so the task runs over an empty sequence and has
            // nothing left to do.
            return StartTask(Array.Empty<object>().GetEnumerator());
        }

        public void HandleApplicationQuit() => Told++;
    }
}
