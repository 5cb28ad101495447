using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// What mail, chat and friends load after the login.

[EventOrder(60)]
public sealed class LoginLoadData_MailComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args) => MailComponent.Instance.Load();
}

[EventOrder(80)]
public sealed class LoginLoadData_ChatComponent : AEvent<OnLoginSuccess>
{
    protected override async Task Run(OnLoginSuccess args)
    {
        var chat = ChatComponent.Instance;
        await chat.GetWorldChannelIdList();
        // The records name the world channel whose last line is then asked for.
        await chat.GetChannelInfoList();
        await chat.GetChatInfo();
    }
}

[EventOrder(90)]
public sealed class LoginLoadData_FriendComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args)
    {
        FriendComponent.Instance.initialize().ForgetLog();
        return Task.CompletedTask;
    }
}
