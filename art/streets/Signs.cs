namespace Art.Streets;

/// <summary>A shop sign: name, small print and icon. One line of the text below adds one shop.</summary>
public sealed record Sign(string Name, string Print, string Icon)
{
    public static Sign[] Of(string district) => [.. Lines(district).Where(l => l[0] != '|').Select(l => l.Split('|')).Select(w => new Sign(w[0], w[1], w[2]))];

    /// <summary>Tall narrow signs on the upper floors: the line that starts with a bar.</summary>
    public static string[] Tall(string district) => Lines(district).First(l => l[0] == '|')[1..].Split(' ');

    static IEnumerable<string> Lines(string district) =>
        Text.Split("## ").First(b => b.StartsWith(district, StringComparison.Ordinal)).Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Skip(1);

    const string Text = """
## sunset
|二樓很累 房東在家 出租腦袋 補眠中心 便宜沒好貨 慢走不送 三樓沒人 專治嘴硬 冷氣故障
社畜便當|加班送滷蛋|bowl
隔壁老王水電|專修隔壁|wrench
不想上班咖啡|老闆也不想|cup
阿嬤說冷毛衣店|夏天照樣營業|heart
差一點就贏彩券|真的差一點|coin
薄利不多銷書店|老闆都在看書|book
減壓出氣拳館|請自備老闆照片|fist
黑心雞排|良心另計|leg
沒睡飽早餐店|十一點才開|egg
差不多眼鏡|大概看得到|glasses
突然禿然理髮|剪壞不退髮|scissors
隨便吃麵館|她說隨便|bowl
大概是真鐘錶|時間僅供參考|clock
有借沒還當鋪|老闆很兇|coin
明天再減鹹酥雞|今天先吃|leg
佛系健身房|有來就好|fist
珍珠不見奶茶|只剩奶茶|cup
一顆不剩牙科|保證不再蛀牙|tooth
不懂再補補習班|補到懂為止|book
貓不在家寵物店|其實在睡|cat
老闆跑路五金行|清倉第九年|wrench
## night
|今晚不睡 再來一碗 唱到天亮 按摩腦袋 喝水聊天 明天再說 錢包已空 熱炒冷笑話 沒醉 加班解憂
宵夜不算胖鹹粥|營養師已離職|bowl
單身狗寵物美容|情侶加價|cat
錯過末班車旅館|就在車站旁|clock
鬼故事書店|店員是誰？|book
半夜拔牙診所|叫聲請小聲|tooth
剪到天亮髮廊|睡著隨便剪|scissors
越夜越餓串燒|減肥者勿近|leg
走音保證歌廳|隔音看鄰居|note
薪水小偷酒吧|老闆請勿入內|cup
失眠咖啡|喝了更清醒|cup
月底吃土麵館|加蛋要分期|bowl
熬夜藥局|早點睡最有效|heart
再五分鐘旅社|鬧鐘已沒收|moon
夜貓電玩|輸了別拍桌|cat
不歸路計程車|司機也迷路|star
深夜算命|算不準送宵夜|eye
黑白切心情|老闆娘看心情|bowl
謝謝光臨娃娃機|從沒夾到過|heart
## redroof
|有酒 有茶 沒位子
輕功送餐|屋頂請留路|star
暗器五金行|請勿對店員試用|wrench
不老實裁縫|布少一點點|scissors
酒不醉人酒坊|是掌櫃先醉|cup
看破紅塵當鋪|紅塵也收|coin
神醫牙館|拔錯免費再拔|tooth
睡仙枕頭鋪|試躺到打烊|moon
這間客棧|不是隔壁那間|moon
那間客棧|比這間便宜|moon
打狗包子鋪|有去無回|bun
祖傳三天藥鋪|今天第三天|leaf
點到為止武館|通常沒有止|fist
半桶水功夫學堂|另一半下期教|fist
鐵口不直斷|算命看心情|eye
喝茶看戲樓|打架加收門票|cup
三里香臭豆腐|鄰居已搬走|bowl
畫蛇添足畫室|加腳不加價|book
月老婚友社|紅線斷貨中|heart
對牛彈琴行|牛給五顆星|note
## green
|慢慢長大 曬太陽 請勿澆酒 歡迎蜜蜂 樹比你高 少一點急
蝸牛健身房|第一圈免費|fist
種瓜得豆種子行|驚喜包|flower
發呆書店|禁止認真|book
蜂蜜不是我偷的|熊|heart
樹洞心理諮商|樹很會聽|leaf
貓薄荷專賣|店長已失去意識|cat
有機會蔬果|有機會就有機|leaf
吃草吧餐廳|牛也推薦|leaf
光合作用咖啡|陰天公休|cup
抱抱仙人掌花店|抱完請擦藥|flower
不插電電器行|什麼都不亮|star
樹懶快遞|總有一天到|clock
蟲蟲先吃菜行|牠們挑過了|leaf
自然醒民宿|早餐是晚餐|moon
慢慢騎單車行|煞車另購|wrench
別踩我草皮行|踩了要道歉|flower
曬太陽銀行|存的是陽光|coin
無肉不歡素食|歡迎來哭|bowl
## hell
|十八樓 來都來了 有去無回 熱到死 下面請坐 回頭沒岸 陽光請止步
鬼打牆導航|再繞一圈就到|eye
火葬場烤肉|全熟|leg
惡魔牙科|保證會痛|tooth
冥幣兌換|今日匯率：哭|coin
怨念文具行|橡皮擦不掉|book
地獄貓舍|九條命用完來這|cat
忘川游泳池|游完忘記換衣服|moon
孟婆手搖飲|喝完忘了付錢|cup
牛頭馬面館|兩位都在煮|bowl
下油鍋炸物|火候十八層|leg
閻王稅務所|死了也要繳|coin
地獄便當|辣度：再死一次|bowl
投胎旅行社|只賣單程票|star
黑白無常照相|沒有彩色|eye
來世再說保險|理賠請托夢|heart
陰間房仲|永久居住|skull
永不加班棺材|躺平首選|skull
枉死成衣|壽衣買一送一|scissors
刀山腳底按摩|第一步最痛|fist
""";
}
