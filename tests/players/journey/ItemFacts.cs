using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Game.Entities;

namespace Tests.Players.Journey;

/// <summary>What the album and the popups tell a player about an item.</summary>
internal static class ItemFacts
{
    extension(GoodsEntity item)
    {
        public int NextId => item.GetIntProperty(GoodsPropertyType.NextId);

        /// <summary>Its place in its chain, from 1.</summary>
        public int Level => item.GoodsId % 1000;

        /// <summary>The same number for all goods of one chain.</summary>
        public int Chain => item.GoodsId / 1000;

        /// <summary>What collecting it pays.</summary>
        public int Quantity => item.GetIntProperty(GoodsPropertyType.Quantity);
        public bool IsLastOfChain => item.NextId == 0;
        public bool MakesIslander => GoodsUtils.GetGoodsType(item.NextId) == GoodsTypeDef.Character;
        public bool NeedsWorker => !item.GetBooleanProperty(GoodsPropertyType.WorkerFree);
    }
}
