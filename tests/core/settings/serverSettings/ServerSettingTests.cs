/*
 * Checks how settings kept in an account are collected, sent and confirmed. Set hands a change to
 * the storage, which writes a SetAccountSettings message to the session when a frame runs. The
 * save stays open until the account's attribute is updated, and succeeds if the update holds the
 * new value. The fake session records messages without answering, so tests play the server through
 * accounts.Update.
 */
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.settings.serverSettings;
using vrk.core.tests.attributes;
using vrk.testing;

namespace vrk.core.tests.settings.serverSettings;

public sealed class ServerSettingTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly TestAccounts accounts;
    private readonly ServerSettingStorage storage;
    private readonly IntServerSettingDefinition emote = new(7, 1);
    private readonly BoolServerSettingDefinition arrows = new(5, true);

    public ServerSettingTests()
    {
        session = game.AddService<FakeSession>();
        accounts = new TestAccounts(game);
        storage = game.AddService<ZarnServerSettingStorage>();
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ChangesOfOneFrame_TravelTogether_WithAllThatStays()
    {
        signIn(TestAccounts.Ann, new() { [3] = 9, [5] = 0 });
        Assert.False(arrows);

        var save = emote.Set(4);
        arrows.Set(true);
        // Three frames still give one message, because a pending save is not sent again.
        game.RunFrames(3);

        var sent = Assert.IsType<SetAccountSettings>(Assert.Single(session.Written)).Settings;
        // The message carries the complete set: key 3 is untouched but goes along, 5 turns from 0
        // to 1 and 7 is added.
        Assert.Equal(new Dictionary<int, int> { [3] = 9, [5] = 1, [7] = 4 }, sent);
        Assert.False(save.Completed);

        accounts.Update(TestAttributes.AccountSettings, new(sent));
        game.RunFrame();
        Assert.True(save is { Completed: true, Success: true });
    }

    [Fact]
    public void WhatChangesNothing_IsNotSent()
    {
        signIn(TestAccounts.Ann, new() { [7] = 4 });

        Assert.True(emote.Set(4).Completed);
        Assert.True(arrows.Set(true).Completed);
        // Going from 4 to 2 and back within one frame leaves nothing to send.
        emote.Set(2);
        var back = emote.Set(4);
        game.RunFrames(2);

        Assert.True(back is { Completed: true, Success: true });
        Assert.Empty(session.Written);
    }

    [Fact]
    public void DeletedSetting_ReadsItsDefault_AndLeavesTheAccount()
    {
        signIn(TestAccounts.Ann, new() { [7] = 4, [3] = 9 });

        emote.Delete();
        game.RunFrame();

        Assert.Equal(1, emote);
        // A deletion is sent by leaving key 7 out of the set.
        Assert.Equal([3], ((SetAccountSettings)session.Written[0]).Settings.Keys);
    }

    [Fact]
    public void AfterAFailedSave_TheChoiceStays_AndSavingAgainSendsIt()
    {
        game.ExpectsErrors = true;
        signIn(TestAccounts.Ann, new() { [7] = 4 });
        var save = emote.Set(2);
        game.RunFrame();

        // The answer still has 4 instead of 2, which counts as a refusal.
        accounts.Update(TestAttributes.AccountSettings, new() { [7] = 4 });
        game.RunFrame();
        Assert.True(save is { Completed: true, Success: false });
        Assert.Contains("Error: Could not save AccountSettings.", game.Log);
        Assert.Equal(2, emote);

        emote.Save();
        game.RunFrame();
        Assert.Equal(2, session.Written.Count);
    }

    /// <summary>A setting that one player chose in the last moment must not become the next player's.</summary>
    [Fact]
    public void ChangeOfAnAccountThatIsGone_Fails()
    {
        signIn(TestAccounts.Ann, []);
        emote.Set(2);
        var save = emote.Set(3);

        // No frame runs between the change and the sign-out, so it is still unsent when Bob's
        // account arrives.
        session.Disconnect();
        accounts.SignOut();
        signIn(TestAccounts.Bob, []);
        game.RunFrames(2);

        Assert.True(save is { Completed: true, Success: false });
        Assert.Empty(session.Written);
        Assert.Equal(1, emote);
        Assert.Contains("Warning: Dropping 2 unsaved changes to AccountSettings", game.Log);
    }

    [Fact]
    public void ChangeFromBeforeTheFirstSignIn_GoesToThatAccount()
    {
        // No account has existed yet, so the change is held instead of dropped.
        storage.Save(7, 3);
        game.RunFrames(2);
        Assert.Empty(session.Written);

        signIn(TestAccounts.Ann, []);
        game.RunFrame();

        Assert.Equal(3, ((SetAccountSettings)session.Written[0]).Settings[7]);
    }

    [Fact]
    public void SessionThatEndsDuringASave_EndsTheSave()
    {
        game.ExpectsErrors = true;
        signIn(TestAccounts.Ann, []);
        var save = emote.Set(3);
        game.RunFrame();
        Assert.Single(session.Written);

        session.Disconnect();
        accounts.SignOut();
        game.RunFrame();

        Assert.True(save is { Completed: true, Success: false });
        // Without an account there is neither a value to read nor a place to write, and even the
        // default is not used.
        Assert.Throws<InvalidOperationException>(() => (int)emote);
        Assert.Throws<InvalidOperationException>(() => emote.Set(2));
    }

    /// <summary>Floats as their bits, and enums as the numbers of their values.</summary>
    [Fact]
    public void AllKinds_AreKeptAsNumbers()
    {
        // 1056964608 has the bits 3F000000, which is 0.5 as a float; -1 has the bits BF800000,
        // which read as a signed int give -1082130432. The 2 under key 5 shows that a bool need
        // not be stored as 1 to read as true.
        signIn(TestAccounts.Ann, new() { [5] = 2, [9] = 1056964608, [11] = 6 });
        var (zoom, day) = (new FloatServerSettingDefinition(9), new EnumServerSettingDefinition<DayOfWeek>(11));

        Assert.True(arrows);
        Assert.Equal((0.5f, DayOfWeek.Saturday), ((float)zoom, (DayOfWeek)day));
        zoom.Set(-1);
        day.Set(DayOfWeek.Monday);
        game.RunFrame();
        var sent = ((SetAccountSettings)session.Written[0]).Settings;
        Assert.Equal((-1082130432, 1), (sent[9], sent[11]));
    }

    [Fact]
    public void TwoSettingsWithOneKey_AreAnError()
    {
        // The check for equal keys covers definitions given the same registry, even when their
        // types differ.
        var registry = new UniqueKeyRegistry();
        _ = new IntServerSettingDefinition(7, 1, registry);

        Assert.Throws<ArgumentException>(() => new BoolServerSettingDefinition(7, true, registry));
    }

    private void signIn(AccountID player, Dictionary<int, int> settings)
    {
        // The session connects first, and Update supplies the settings because SignIn passes on
        // just an ID.
        session.Connect();
        accounts.SignIn(player);
        accounts.Update(TestAttributes.AccountSettings, settings);
    }
}
