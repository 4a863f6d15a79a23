/*
 * Checks a text preference that belongs to the account signed in. The tests sign accounts in and
 * out and compare what the preference gives with what lies in the engine's store, where the key is
 * the name followed by the account. The version tells views that they have to read the value
 * again, also when only the account has changed.
 */
using vrk.core.settings.prefs;
using vrk.engine.storage;
using vrk.testing;

namespace vrk.core.tests.settings;

public sealed class AccountPrefTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly TestAccounts accounts;
    /// <summary>
    /// "none" is what an account reads that has saved nothing.
    /// </summary>
    private readonly StringPrefDefinition deck = StringPrefDefinition.UserPref("deck", "none");

    public AccountPrefTests() => accounts = new TestAccounts(game);

    private Preferences stored => game.Engine.Preferences;

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachAccount_HasAValueOfItsOwn()
    {
        accounts.SignIn(TestAccounts.Ann);
        deck.Set("fire");
        var version = deck.Version;

        accounts.SignOut();
        accounts.SignIn(TestAccounts.Bob);
        Assert.NotEqual(version, deck.Version);
        Assert.Equal("none", deck);
        deck.Set("time");

        accounts.SignIn(TestAccounts.Ann);
        Assert.Equal("fire", deck);
        Assert.Equal("fire", stored.GetString($"deck.{TestAccounts.Ann}"));
        Assert.Equal("time", stored.GetString($"deck.{TestAccounts.Bob}"));
    }

    /// <summary>A view may know no more than the version before anybody has signed in.</summary>
    [Fact]
    public void SignIn_ConcernsAlsoWhoeverHasNotReadTheValue()
    {
        var version = deck.Version;
        accounts.SignIn(TestAccounts.Ann);
        Assert.NotEqual(version, deck.Version);
    }

    [Fact]
    public void WhatOnePlayerTriedOut_IsNotSavedForTheNext()
    {
        accounts.SignIn(TestAccounts.Ann);
        deck.SetWithoutSave("fire");

        accounts.SignIn(TestAccounts.Bob);
        // The value tried out was held for Ann and is dropped when Bob signs in, so saving finds
        // nothing to write under either key.
        deck.Save();

        Assert.Equal("none", deck);
        Assert.False(stored.Has($"deck.{TestAccounts.Bob}") || stored.Has($"deck.{TestAccounts.Ann}"));
    }

    [Fact]
    public void WithoutAnAccount_NothingIsReadOrWritten()
    {
        // This key lacks the account's part. It must be neither read as somebody's value nor
        // changed by what follows.
        stored.SetString("deck", "of nobody");
        var message = Assert.Throws<InvalidOperationException>(() => (string)deck).Message;

        Assert.Equal("Account Preference cannot be accessed until Account exists.", message);
        Assert.Throws<InvalidOperationException>(() => deck.Set("fire"));
        // Reading, setting and deleting need an account and throw without one, whereas Save and
        // Revert do nothing.
        Assert.Throws<InvalidOperationException>(deck.Delete);

        // A screen may save or cancel all it shows, before anybody has signed in.
        deck.Save();
        deck.Revert();
        Assert.Equal("of nobody", stored.GetString("deck"));
    }
}
