using Game.Shop;

namespace Game.Server;

/// <summary>A request kept until the player has what it costs.</summary>
public record RequestData(string rqName, string rqUrl, Dictionary<string, string>? postData, bool solidLoader,
    Dictionary<string, string>? sendData, BuyResourcesData? spendResources);
