/*
 * Checks that an encrypted string preference writes cipher text to the preferences and that
 * another definition with the same name and salt can read it. Text that cannot be decrypted reads
 * as the default, is removed from storage and is logged as an error.
 */
using vrk.core.settings.prefs;
using vrk.engine.storage;
using vrk.testing;

namespace vrk.core.tests.settings;

public sealed class EncryptedPrefTests : IDisposable
{
    private readonly HeadlessGame game = new() { ExpectsErrors = true };

    private Preferences stored => game.Engine.Preferences;

    public void Dispose() => game.Dispose();

    /// <summary>The stored text was computed with another implementation of the same functions.</summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("fifteen letters", "AVFPvVZOFbdMvs1PGLnCmA==")]
    [InlineData("sixteen letters!", "yg52ayX79w2Z/j0k43Lb77JESY36fL+EPm2nvpjXbRk=")]
    public void Text_IsStoredEncrypted(string text, string expected)
    {
        var secret = EncryptedStringPrefDefinition.SystemPref("secret", "some salt", "");

        secret.Set(text);

        Assert.Equal(expected, stored.GetString("secret"));
        // A second definition is made so that the text comes from storage and not from the first
        // object.
        Assert.Equal(text, EncryptedStringPrefDefinition.SystemPref("secret", "some salt", ""));
    }

    /// <summary>What the last salt makes looks as if it could be decrypted, until one reads it.</summary>
    [Theory]
    [InlineData("another salt")]
    [InlineData("no Base64")]
    [InlineData("other salt 194")]
    public void WhatCannotBeDecrypted_IsForgotten(string what)
    {
        // Other salts write well-formed text that does not fit "some salt"; the remaining case
        // starts with the right salt and then overwrites the text with one that is not Base64.
        EncryptedStringPrefDefinition.SystemPref("secret", what == "no Base64" ? "some salt" : what, "").Set("password");

        if (what == "no Base64")
        {
            stored.SetString("secret", "§");
        }

        string read = EncryptedStringPrefDefinition.SystemPref("secret", "some salt", "");

        Assert.Equal("", read);
        Assert.False(stored.Has("secret"));
        Assert.Contains(game.Log, entry => entry.StartsWith("Error: Stored value for secret is corrupted!"));
    }
}
