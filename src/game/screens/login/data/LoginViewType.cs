namespace vantrel.login.data;

/// <summary>What the screen for signing in shows.</summary>
public enum LoginViewType
{
    Idle = 0,
    Progress = 1,
    Error = 2,
    MessageResponse = 3,
    Warning = 4,
}
