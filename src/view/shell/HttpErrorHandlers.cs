using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>For every code without a handler of its own: shows the server's message, which may be a text key.</summary>
[HttpErrorHandler(ResultCode.None)]
public sealed class DefaultHttpErrorHandler : IHttpErrorHandler
{
    public Task<bool> Handle(ResultCode code, string message, string url)
    {
        // What a failed transfer says is for the log, not for players.
        if (!code.IsAnswer()) UIUtils.AutoAlert(LocalizeKey.popup_network_unstable);
        else if (!string.IsNullOrWhiteSpace(message)) UIUtils.AutoAlert(message);
        Log.ErrorNoTrace("[HttpComponent] Error! url={0}, code={1}, msg ={2}", url, code, message);
        return Task.FromResult(true);
    }
}

[HttpErrorHandler(ResultCode.MoneyNotEnough)]
public sealed class MoneyNotEnoughHandler : IHttpErrorHandler
{
    public Task<bool> Handle(ResultCode code, string message, string url)
    {
        UIUtils.AutoAlert(LocalizeKey.alert_not_enough.Format(MoneyConfigCategory.Instance.Get(MoneyType.Gold)!.name));
        return Task.FromResult(true);
    }
}

[HttpErrorHandler(ResultCode.PowerNotEnough)]
public sealed class HttpPowerNotEnoughHandler : IHttpErrorHandler
{
    public async Task<bool> Handle(ResultCode code, string message, string url)
    {
        await UILinkHelper.Open(LinkType.PowerBuy);
        return true;
    }
}

/// <summary>The end of the pay-sum activity is nothing to tell the player.</summary>
[HttpErrorHandler(ResultCode.PaySumActEnd)]
public sealed class IgnoreThisResultCodeHandler : IHttpErrorHandler
{
    public Task<bool> Handle(ResultCode code, string message, string url) => Task.FromResult(true);
}
