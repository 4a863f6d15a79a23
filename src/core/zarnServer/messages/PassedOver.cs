namespace vrk.core.zarnServer.messages;

// What the server tells of friends and runs in ways that no client has a use for any more. Known by name, it is passed over in silence.

public sealed class CommunityInfo : NetworkMessageEvent;

public sealed class DraftModesRewards : NetworkMessageEvent;

public sealed class FailedToRetrieveAccessToken : NetworkMessageEvent;

public sealed class FriendChest : NetworkMessageEvent;

public sealed class FriendlyChestRewards : NetworkMessageEvent;

public sealed class MicroCampaignError : NetworkMessageEvent;
