/*
 * Checks what a server leaves in a folder and finds there when it starts again. Each test runs one
 * server to its end, starts a second with the same folder and compares the two. With a DataFolder
 * the accounts, tokens and authority are kept, with an AuthorityFolder the authority alone. xUnit
 * makes a new instance for each test, so no test sees the folder of another.
 */
using System.Runtime.Versioning;
using System.Text.Json.Nodes;

namespace vantrel.server.tests;

public sealed class DataFolderTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("server").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    [SupportedOSPlatform("linux")]
    public async Task AccountsTokensAndTheAuthority_OutliveTheServer()
    {
        JsonNode token;
        byte[] authority;

        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            server.MakeAccount("ann", "secret", "new-player");
            token = await Web.Token(server, "ann", "secret");
            authority = server.Authority.RawData;
        }

        using var later = LocalServer.Start(new() { DataFolder = folder });
        Assert.Equal(authority, later.Authority.RawData);
        // The later server has the same certificate, but without the key that could sign others.
        Assert.False(later.Authority.HasPrivateKey);
        Assert.Equal((string)token["accountID"]!, (string)(await Web.Token(later, "ann", "secret"))["accountID"]!);

        using var client = await RawClient.Begin(later);
        await client.Send("StartAuthentication", new JsonObject { ["authType"] = "platform" });
        await client.Expect("RequestAuthToken");
        // This token comes from the first server, and the second has to accept it.
        await client.Send("AuthenticateWithPlatformToken", new JsonObject { ["accountData"] = token });
        await client.Expect("AuthenticationSuccessful");

        // The modes must be equal to these two flags, so a file that others may read fails the
        // test.
        Assert.All(Directory.GetFiles(folder), file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
        Assert.DoesNotContain("secret", File.ReadAllText(Path.Combine(folder, "server.db")));
    }

    /// <summary>Programs that trust it need not learn of a new one.</summary>
    [Fact]
    public void AServerWithoutDataOfItsOwn_CanKeepItsAuthority()
    {
        byte[] authority;

        using (var server = LocalServer.Start(new() { AuthorityFolder = folder }))
        {
            authority = server.Authority.RawData;
        }

        using var later = LocalServer.Start(new() { AuthorityFolder = folder });
        Assert.Equal(authority, later.Authority.RawData);
        Assert.Equal(LocalServerSettings.AuthorityFile, Path.GetFileName(Assert.Single(Directory.GetFiles(folder))));
    }
}
