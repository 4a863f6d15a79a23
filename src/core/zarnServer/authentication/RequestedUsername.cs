/*
 * Answers the digest announcement; DigestAuthenticator expects it before it sends the name.
 */
namespace vrk.core.zarnServer.authentication;

public sealed class RequestedUsername : NetworkMessageEvent;
